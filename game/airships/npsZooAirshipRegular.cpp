#include "game/airships/npsZooAirshipRegular.h"

#include "game/progression/npsManager.h"

namespace game {

FIELDS(npsZooAirshipRegular)

std::vector<WorldMeta*> npsZooAirshipRegular::GetAssignedWorlds() {
  return WorldsOf([](Area area) { return npsManager::Instance()->IsAreaUnlocked(area); });
}

}  // namespace game
