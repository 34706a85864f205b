#pragma once
#include <vector>

#include "game/core/Singleton.h"
#include "game/progression/ZooAirshipUpgradeControllerBase.h"
#include "game/run/Area.h"

namespace game {

class WorldMeta;
class ZooAirshipUpgradeMapBase;

// Finds the upgrade controller of an airship.
class ZooAirshipUpgradeManager : public Singleton<ZooAirshipUpgradeManager> {
  COMPONENT(ZooAirshipUpgradeManager, Singleton<ZooAirshipUpgradeManager>)
 public:
  ZooAirshipUpgradeMapBase* ActiveUpgradeMap() const;  // null: it is closed
  void ShowUpgradeMap();
  void HideUpgradeMap();
  void ScrollToArea(Area area);
  // Null when there is none.
  ZooAirshipUpgradeControllerBase* GetUpgradeController(ZooAirshipType type) const;
  ZooAirshipUpgradeControllerBase* GetUpgradeControllerForWorld(const WorldMeta* world) const;
  const std::vector<Ref<ZooAirshipUpgradeControllerBase>>& UpgradeControllers() const {
    return upgradeControllers;
  }
  ZooAirshipUpgradeControllerBase* GetActiveUpgradeController()
      const;                           // of the airship loaded last
  int GetRegularAirshipLevel() const;  // 0 without a controller

  bool IsAreaUnlocked(Area area) const;

 private:
  std::vector<Ref<ZooAirshipUpgradeControllerBase>> upgradeControllers;
};

}  // namespace game
