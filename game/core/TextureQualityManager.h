#pragma once
#include "game/core/Singleton.h"

namespace game {

// Keeps pictures small on weak devices.
class TextureQualityManager : public Singleton<TextureQualityManager> {
  COMPONENT(TextureQualityManager, Singleton<TextureQualityManager>)
 public:
  void ReleaseCache();
};

}  // namespace game
