#pragma once
#include <memory>
#include <vector>

#include "game/Game.h"

namespace game {

struct MissionProgress;

// The missions of one airship.
class MissionControllerBase {
 public:
  virtual ~MissionControllerBase() = default;
  virtual void OnAreaChanged() {}  // the player has chosen another world
  std::vector<std::shared_ptr<MissionProgress>> trackedMissions;  // those that the player works on
  MissionProgress* TrackedBossMission() const;                    // null: the player fights no boss
};

}  // namespace game
