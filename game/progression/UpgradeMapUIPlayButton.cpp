#include "game/progression/UpgradeMapUIPlayButton.h"

#include "game/progression/ZooAirshipUpgradeManager.h"

namespace game {

FIELDS(UpgradeMapUIPlayButton, areaToPlay)
HANDLERS(UpgradeMapUIPlayButton, UIResponse_SelectArea)

void UpgradeMapUIPlayButton::UIResponse_SelectArea() {
  if (auto* map = ZooAirshipUpgradeManager::Instance()->ActiveUpgradeMap())
    StartRoutine(map->UIResponse_SelectArea(areaToPlay));
}

}  // namespace game
