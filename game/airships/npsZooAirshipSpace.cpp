#include "game/airships/npsZooAirshipSpace.h"

#include "game/progression/npsManager.h"

namespace game {

FIELDS(npsZooAirshipSpace)

std::vector<WorldMeta*> npsZooAirshipSpace::GetAssignedWorlds() {
  return WorldsOf([](Area area) { return npsManager::Instance()->IsAreaUnlocked(area); });
}

}  // namespace game
