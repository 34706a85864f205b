#pragma once
#include <memory>

#include "game/missions/Mission.h"

namespace game {

// A mission that the player works on, in one of the slots.
struct MissionProgress {
  std::shared_ptr<Mission> missionInstance;
  int slotIdx = 0;
};

}  // namespace game
