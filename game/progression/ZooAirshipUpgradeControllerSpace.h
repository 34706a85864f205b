#pragma once
#include "game/progression/ZooAirshipUpgradeControllerBase.h"

namespace game {

// The space airship's progress: each of its areas is upgraded by itself.
class ZooAirshipUpgradeControllerSpace : public ZooAirshipUpgradeControllerBase {
  COMPONENT(ZooAirshipUpgradeControllerSpace, ZooAirshipUpgradeControllerBase)
 public:
  bool IsUpgradePossible(Area area) const;  // false once all of it is reached
};

}  // namespace game
