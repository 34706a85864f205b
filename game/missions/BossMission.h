#pragma once
#include <string>

#include "game/missions/Mission.h"

namespace game {

// A mission to tame a boss, in a run of its own.
struct BossMission {
  std::string missionName;       // for designers
  std::string startingAnimalId;  // the variant on which the run begins
  Mission mission;
  Area area = Area::None;  // the world of the run
  int levelID = 0;         // and which of that world's boss levels
};
RECORD(BossMission, missionName, startingAnimalId, mission, area, levelID)

}  // namespace game
