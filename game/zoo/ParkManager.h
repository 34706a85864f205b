#pragma once
#include <map>
#include <vector>

#include "game/airships/ZooAirshipType.h"
#include "game/core/Singleton.h"
#include "game/core/save/PersistentValue.h"
#include "game/run/Area.h"

namespace game {

// The parks of the airship, one a world, and the look that the player has chosen for the ship. A
// park's level is -1 until it is built.
class ParkManager : public Singleton<ParkManager> {
  COMPONENT(ParkManager, Singleton<ParkManager>)
 public:
  bool AreParksUnlocked() const;
  int GetParkLevel(Area area) const;
  int GetParkLevel(int areaIdx) const;  // by the order in which the airship reaches its areas
  bool IsBuilt(Area area) const { return GetParkLevel(area) >= 0; }
  bool CanUpgradePark(Area area) const { return GetParkLevel(area) < parkLevelMax; }
  int GetUpgradeParkCost(Area area) const;
  int UpgradeParkLevel(Area area);  // and saves; the new level
  int GetTicketValue(Area area, bool ignoreCashCow) const;
  int GetNextTicketValue(Area area) const;  // with one more level
  void ResetEnclosures();

  void SetAirshipThemeOverride(ZooAirshipType airshipType, Area area);
  int GetAirshipThemeOverride(ZooAirshipType airshipType);  // -1: none
  Area GetAirshipThemeOverrideAsArea(ZooAirshipType airshipType);
  void npsOnActiveNodeUnlocked();

  int parkLevelMax = 4;
  int unlockShipLevel = 24;

 protected:
  void OnCreate() override;

 private:
  int TicketValueAt(int level) const;
  CloudInt& ThemeOverride(ZooAirshipType airshipType);

  std::map<Area, CloudInt> parkLevels;
  std::map<ZooAirshipType, CloudInt> themeOverrides;
  std::vector<int> upgradeCosts{100000, 200000, 300000, 400000, 500000};  // coins, for each level
  std::vector<int> ticketValues{3, 6, 8, 10, 12};  // that a level adds to each ticket
};

}  // namespace game
