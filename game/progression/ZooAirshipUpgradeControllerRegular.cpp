#include "game/progression/ZooAirshipUpgradeControllerRegular.h"

#include "engine/core/Log.h"

namespace game {

FIELDS(ZooAirshipUpgradeControllerRegular)

void ZooAirshipUpgradeControllerRegular::UnlockWorld() {
  NotBuilt("ZooAirshipUpgradeControllerRegular::UnlockWorld");
}
void ZooAirshipUpgradeControllerRegular::DEBUG_QuickUpgradeShip() {
  NotBuilt("ZooAirshipUpgradeControllerRegular::DEBUG_QuickUpgradeShip");
}

}  // namespace game
