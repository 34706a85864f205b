#pragma once
#include "game/core/save/PersistentValue.h"
#include "game/progression/ZooAirshipUpgradeControllerBase.h"

namespace game {

// The space airship's progress: each of its areas is upgraded by itself.
class ZooAirshipUpgradeControllerSpace : public ZooAirshipUpgradeControllerBase {
  COMPONENT(ZooAirshipUpgradeControllerSpace, ZooAirshipUpgradeControllerBase)
 public:
  bool IsUpgradePossible(Area area) const;  // false once all of it is reached
  CloudInt PendingUpgradeCount{"airshipSpacePendingUpgrades", PersistenceType::Latest};
  void OnMissionSetComplete() { ++PendingUpgradeCount; }  // the caller saves
};

}  // namespace game
