#pragma once
#include <string>

#include "engine/scene/Component.h"
#include "game/Game.h"

namespace game {

// The download that a world's content comes in.
class AssetBundleMeta : public Component {
  COMPONENT(AssetBundleMeta, Component)
 public:
  std::string bundlePath;  // "worlds/jungle"
  int version = -1;        // that this build of the game needs
};

}  // namespace game
