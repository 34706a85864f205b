#include "game/airships/ZooAirshipManager.h"

#include "engine/core/Log.h"

namespace game {

FIELDS(ZooAirshipManager)

ZooAirshipBase* ZooAirshipManager::GetAirship() const {
  NotBuilt("ZooAirshipManager::GetAirship");
  return nullptr;
}

bool ZooAirshipManager::IsAirshipUnlocked(ZooAirshipType) const {
  NotBuilt("ZooAirshipManager::IsAirshipUnlocked");
  return false;
}

}  // namespace game
