#pragma once
#include "engine/ui/Image.h"
#include "game/progression/ZooAirshipSpaceUI_UpgradeBarBase.h"
#include "game/run/Area.h"

namespace game {

// Offers the next level of the ship in an area, which brings a new animal there.
class ZooAirshipSpaceUI_UpgradeBarShip : public ZooAirshipSpaceUI_UpgradeBarBase {
  COMPONENT(ZooAirshipSpaceUI_UpgradeBarShip, ZooAirshipSpaceUI_UpgradeBarBase)
 public:
  using ZooAirshipSpaceUI_UpgradeBarBase::SetupUpgrades;
  void SetupUpgrades(ZooAirshipSpaceUI_UpgradePanel* panel, Area area);
  Area AreaToUpgrade() const { return _areaToUpgrade; }

 private:
  Ref<Image> picture;
  Area _areaToUpgrade = Area::None;
};

}  // namespace game
