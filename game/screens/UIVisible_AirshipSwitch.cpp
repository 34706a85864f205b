#include "game/screens/UIVisible_AirshipSwitch.h"

#include "engine/scene/SceneObject.h"
#include "game/airships/ZooAirshipManager.h"
#include "game/progression/npsManager.h"

namespace game {

FIELDS(UIVisible_AirshipSwitch, toSpaceZooButton, toRegularZooButton)

bool UIVisible_AirshipSwitch::ShouldBeVisible() {
  const auto manager = ZooAirshipManager::Instance();
  if (!toSpaceZooButton || !toRegularZooButton || !manager->GetAirship()) return false;
  const ZooAirshipType other = manager->lastAirshipLoaded == ZooAirshipType::SPACE
                                   ? ZooAirshipType::REGULAR
                                   : ZooAirshipType::SPACE;
  if (npsManager::IsActive() && !manager->IsAirshipUnlocked(other)) return false;
  toSpaceZooButton->SetActive(other == ZooAirshipType::SPACE);
  toRegularZooButton->SetActive(other == ZooAirshipType::REGULAR);
  return true;
}

}  // namespace game
