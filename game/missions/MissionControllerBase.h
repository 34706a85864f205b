#pragma once
#include "game/Game.h"

namespace game {

// The missions of one airship.
class MissionControllerBase {
 public:
  virtual ~MissionControllerBase() = default;
  virtual void OnAreaChanged() {}  // the player has chosen another world
};

}  // namespace game
