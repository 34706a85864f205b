#pragma once
#include <string>

#include "game/Game.h"

namespace game {

// A mission of a season's day.
struct SpecialEventMissionData {
  std::string missionID, dayID;
};

}  // namespace game
