#include "game/progression/ZooAirshipSpaceUI_UpgradeBarShip.h"

#include "game/run/WorldManager.h"
#include "game/run/WorldMeta.h"

namespace game {

FIELDS(ZooAirshipSpaceUI_UpgradeBarShip, picture)

void ZooAirshipSpaceUI_UpgradeBarShip::SetupUpgrades(ZooAirshipSpaceUI_UpgradePanel* panel,
                                                     Area area) {
  SetupUpgrades(panel);
  _areaToUpgrade = area;
  const WorldMeta* world = WorldManager::Instance()->GetWorldMetaByArea(area);
  if (!world) return;
  if (barTitle) barTitle->text = world->areaNameLocalized();
  if (picture) picture->sprite = world->worldIconSprite.Get();
}

}  // namespace game
