#include "game/screens/UIVisible_SpaceAirshipUnlocked.h"

#include "game/airships/ZooAirshipManager.h"
#include "game/progression/npsManager.h"

namespace game {

FIELDS(UIVisible_SpaceAirshipUnlocked)

bool UIVisible_SpaceAirshipUnlocked::ShouldBeVisible() {
  return !npsManager::IsActive() &&
         ZooAirshipManager::Instance()->IsAirshipUnlocked(ZooAirshipType::SPACE);
}

}  // namespace game
