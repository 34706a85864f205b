#include "game/progression/ZooAirshipUpgradeControllerRegular.h"

#include "engine/core/Log.h"
#include "game/zoo/ZooManager.h"

namespace game {

FIELDS(ZooAirshipUpgradeControllerRegular)

int ZooAirshipUpgradeControllerRegular::LastUnlockedAreaIdx() {
  NotBuilt("ZooAirshipUpgradeControllerRegular::LastUnlockedAreaIdx");
  return ZooManager::Instance()->AnimalCountTotal() > 0 ? 1 : 0;  // the lessons have their own
}
void ZooAirshipUpgradeControllerRegular::UnlockWorld() {
  NotBuilt("ZooAirshipUpgradeControllerRegular::UnlockWorld");
}
void ZooAirshipUpgradeControllerRegular::DEBUG_QuickUpgradeShip() {
  NotBuilt("ZooAirshipUpgradeControllerRegular::DEBUG_QuickUpgradeShip");
}

}  // namespace game
