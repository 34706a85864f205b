#include "game/live_events/SpecialBossManager.h"

#include "engine/core/Log.h"

namespace game {

FIELDS(SpecialBossManager)

bool SpecialBossManager::bossMissionActivated() const {
  NotBuilt("SpecialBossManager::bossMissionActivated");
  return false;
}
int SpecialBossManager::bossMissionLevelID() const {
  NotBuilt("SpecialBossManager::bossMissionLevelID");
  return -1;
}
Area SpecialBossManager::bossMissionWorld() const {
  NotBuilt("SpecialBossManager::bossMissionWorld");
  return Area::Savannah;
}
std::string SpecialBossManager::GetActiveAnimalId() const {
  NotBuilt("SpecialBossManager::GetActiveAnimalId");
  return {};
}

std::string SpecialBossManager::GetActiveStartAnimalId() const {
  NotBuilt("SpecialBossManager::GetActiveStartAnimalId");
  return {};
}

}  // namespace game
