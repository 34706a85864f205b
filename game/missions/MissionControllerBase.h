#pragma once
#include "game/Game.h"

namespace game {

struct MissionProgress;

// The missions of one airship.
class MissionControllerBase {
 public:
  virtual ~MissionControllerBase() = default;
  virtual void OnAreaChanged() {}               // the player has chosen another world
  MissionProgress* TrackedBossMission() const;  // null: the player fights no boss
};

}  // namespace game
