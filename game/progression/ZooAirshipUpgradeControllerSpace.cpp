#include "game/progression/ZooAirshipUpgradeControllerSpace.h"

#include "engine/core/Log.h"

namespace game {

FIELDS(ZooAirshipUpgradeControllerSpace)

bool ZooAirshipUpgradeControllerSpace::IsUpgradePossible(Area) const {
  NotBuilt("ZooAirshipUpgradeControllerSpace::IsUpgradePossible");
  return false;
}

}  // namespace game
