#pragma once
#include "game/progression/ZooAirshipUpgradeControllerBase.h"

namespace game {

// The first airship. Its levels are bought on the map, one stop after the other; the stop after an
// area's last level opens the next world.
class ZooAirshipUpgradeControllerRegular : public ZooAirshipUpgradeControllerBase {
  COMPONENT(ZooAirshipUpgradeControllerRegular, ZooAirshipUpgradeControllerBase)
 public:
  // A world of this airship opens one in space when it reaches this level.
  struct SpaceDoor {
    Area from, to;
  };
  static constexpr SpaceDoor kSpaceDoors[] = {{Area::jungle, Area::jurassic},
                                              {Area::alpine, Area::olympus},
                                              {Area::outback, Area::insect},
                                              {Area::arctic, Area::greatwall}};
  static constexpr int kSpaceDoorLevel = 2;

  std::string GetCloudKeyUpgradeLevels() const override { return "shipUpgrade"; }
  std::string GetCloudKeyUnlockedWorld() const override { return "worldsUnlocked"; }

  // Buys the next stop, after whatever must be downloaded for it. An unlock point takes the place
  // of the coins with `ignoreCoin`; it is spent when the stop is reached, not before.
  void UpgradeShip(bool ignoreCoin);
  Routine UpgradeShipCoroutine(Area upgradeArea, bool ignoreCoin);
  bool IsUpgrading() const { return purchase_.running(); }
  void UnlockWorld();  // the next one; the player's next run goes there. Saves
  void DEBUG_QuickUpgradeShip();
  void CheckAndAnalyticSpaceArea();  // reports the space world that this level has opened

 protected:
  void OnStart() override;

 private:
  Area AreaToUpgrade();  // None: everything is reached
  bool PayAndStore(Area upgradeArea, bool ignoreCoin);
  Routine QuickUpgrade(Area area);
  void EnterNewWorld();
  void WatchShopPrompt();
  void ReportLevel();
  Routine purchase_;
};

}  // namespace game
