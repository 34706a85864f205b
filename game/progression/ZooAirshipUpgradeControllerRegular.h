#pragma once
#include "game/progression/ZooAirshipUpgradeControllerBase.h"

namespace game {

// The first airship.
class ZooAirshipUpgradeControllerRegular : public ZooAirshipUpgradeControllerBase {
  COMPONENT(ZooAirshipUpgradeControllerRegular, ZooAirshipUpgradeControllerBase)
 public:
  void UnlockWorld();  // the next one; the player's next run goes there. Saves
  void DEBUG_QuickUpgradeShip();
};

}  // namespace game
