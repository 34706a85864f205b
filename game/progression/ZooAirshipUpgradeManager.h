#pragma once
#include <vector>

#include "game/core/Singleton.h"
#include "game/progression/ZooAirshipUpgradeControllerBase.h"
#include "game/progression/ZooAirshipUpgradeMapBase.h"
#include "game/run/Area.h"

namespace game {

class UIZoo;
class WorldMeta;

// Finds the upgrade controller of an airship, and shows its map. Controllers are null when there is
// none.
class ZooAirshipUpgradeManager : public Singleton<ZooAirshipUpgradeManager> {
  COMPONENT(ZooAirshipUpgradeManager, Singleton<ZooAirshipUpgradeManager>)
 public:
  // ---- controllers
  const std::vector<Ref<ZooAirshipUpgradeControllerBase>>& UpgradeControllers() const;
  ZooAirshipUpgradeControllerBase* GetActiveUpgradeController() const;  // of the ship loaded last
  // The same for callers that can do without: null with the node progression, where ships have no
  // levels.
  ZooAirshipUpgradeControllerBase* FindActiveUpgradeController() const;
  ZooAirshipUpgradeControllerBase* GetUpgradeController(ZooAirshipType type) const;
  ZooAirshipUpgradeControllerBase* GetUpgradeControllerForWorld(const WorldMeta* world) const;
  template <class T>
  T* GetActiveUpgradeControllerTyped() const {
    return dynamic_cast<T*>(GetActiveUpgradeController());
  }
  template <class T>
  T* GetUpgradeControllerTyped(ZooAirshipType type) const {
    return dynamic_cast<T*>(GetUpgradeController(type));
  }

  // ---- how far the player is
  bool IsAreaUnlocked(Area area) const;
  int GetRegularAirshipLevel() const;  // 0 without a controller
  int GetRegularAirshipMaxLevel() const;
  int GetUserLevel() const;  // as reports, achievements and offers count it
  ZooAirshipType GetZooAirshipTypeByArea(Area area) const;
  void AreaToUnlock(Area area);

  // ---- the map; null while it is closed
  ZooAirshipUpgradeMapBase* ActiveUpgradeMap() const { return activeUpgradeMap.get(); }
  template <class T>
  T* GetActiveUpgradeMapTyped() const {
    return dynamic_cast<T*>(activeUpgradeMap.get());
  }
  void ShowUpgradeMap();
  ZooAirshipUpgradeMapBase* LoadUpgradeMap();
  void HideUpgradeMap();
  void ScrollToArea(Area area);
  Ref<UIZoo> uiZoo;  // has the map's place
  void LeaveMap();   // the back button, which outlives the map by a moment

 protected:
  void OnCreate() override;

 private:
  ZooAirshipUpgradeControllerBase* ControllerOf(ZooAirshipType type) const;

  std::vector<Ref<ZooAirshipUpgradeControllerBase>> upgradeControllers;
  Ref<ZooAirshipUpgradeMapBase> activeUpgradeMap;
};

}  // namespace game
