#pragma once
#include "game/core/Singleton.h"

namespace game {

// How the rider looks: hat, clothes, skin, lasso.
class PlayerCustomizer : public Singleton<PlayerCustomizer> {
  COMPONENT(PlayerCustomizer, Singleton<PlayerCustomizer>)
 public:
  bool randomHatIsActive();  // a new hat for every run
  void RandomHatChange();
};

}  // namespace game
