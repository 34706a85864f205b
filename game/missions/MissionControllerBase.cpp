#include "game/missions/MissionControllerBase.h"

#include "engine/core/Log.h"

namespace game {

MissionProgress* MissionControllerBase::TrackedBossMission() const {
  NotBuilt("MissionControllerBase::TrackedBossMission");
  return nullptr;
}

}  // namespace game
