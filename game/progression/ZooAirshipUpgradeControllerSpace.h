#pragma once
#include <map>

#include "game/progression/ZooAirshipUpgradeControllerBase.h"

namespace game {

class ZooAirshipSpaceUI_UpgradeBarBase;
class ZooAirshipSpaceUI_UpgradePanel;

// The space airship. Its areas open with the first airship's levels. Every set of missions earns an
// upgrade that the player chooses: one of three enclosures, or, every few times, the ship itself.
class ZooAirshipUpgradeControllerSpace : public ZooAirshipUpgradeControllerBase {
  COMPONENT(ZooAirshipUpgradeControllerSpace, ZooAirshipUpgradeControllerBase)
 public:
  std::string GetCloudKeyUpgradeLevels() const override { return "shipUpgradeSpace"; }
  std::string GetCloudKeyUnlockedWorld() const override { return "worldsUnlockedSpace"; }
  void Initialise() override;
  bool IsAreaUnlocked(Area area) override;
  std::vector<GenusName> GetNextAnimalsUnlocked() override;
  bool IsCurrentUpgradeReady(bool) override { return false; }  // nothing is for sale
  void AreaToUnlock(Area area) override;
  Routine DownloadMissingBundles() override;  // one world is enough to fly there

  // ---- upgrades that were earned
  CloudInt PendingUpgradeCount{"airshipSpacePendingUpgrades", PersistenceType::Latest};
  CloudInt TotalUpgradeCount{"airshipSpaceTotalUpgrades", PersistenceType::Highest};
  void OnMissionSetComplete() { ++PendingUpgradeCount; }  // the caller saves
  bool IsUpgradeAvailable();
  Routine TriggerUpgrade();      // lets the player choose, now or after another return
  void CountUpgrade(Area area);  // one more was made there; the caller saves
  bool HandleUpgradeBar(ZooAirshipSpaceUI_UpgradeBarBase* choice);
  // An area that has just been bought has nothing to tell: its map opens over the ship.
  Routine AirshipUpgradeSequence();

  // ---- what comes next in an area
  int GetAreaUpgradesTillShipUpgrade(Area area);   // 0: the next one is the ship's
  int GetAreaUpgradesSinceShipUpgrade(Area area);  // -1: the last one was
  bool isEnclosureUpgradesAtMax(Area area);        // of the animals that run there now
  bool IsAreaAtMaxUpgrade(Area area);
  bool IsUpgradePossible(Area area);  // else missions there earn nothing

  int shipUpgradeFrequency = 0;

 private:
  const ShipLevelUpgrade* CurrentUpgrade(Area area);  // null, and a note, when it has no animals

  Ref<ZooAirshipSpaceUI_UpgradePanel> upgradeUI;
  float cameraHoldDuration = 0;  // seconds that the grown ship is looked at
  float textAppearDelay = 0;     // and how much of them the ship's own show takes
  std::map<Area, CloudInt> areaUpgradesTillShipUpgrade, areaUpgradesSinceShipUpgrade;
};

}  // namespace game
