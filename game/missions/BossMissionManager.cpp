#include "game/missions/BossMissionManager.h"

#include "engine/core/Log.h"

namespace game {

FIELDS(BossMissionManager)

Area BossMissionManager::bossMissionWorld() const {
  NotBuilt("BossMissionManager::bossMissionWorld");
  return Area::Savannah;
}

}  // namespace game
