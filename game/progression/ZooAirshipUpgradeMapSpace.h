#pragma once
#include "game/progression/ZooAirshipUpgradeMapBase.h"

namespace game {

class SpaceMissionProgressUI;

// The space airship's map: each world has a path of its own, and missions lead along it.
class ZooAirshipUpgradeMapSpace : public ZooAirshipUpgradeMapBase {
  COMPONENT(ZooAirshipUpgradeMapSpace, ZooAirshipUpgradeMapBase)
 public:
  void RefreshMap() override;
  void ScrollChanged() override;
  void ScrollToArea(Area area) override;

 protected:
  void OnCreate() override;

 private:
  std::vector<MapNode*> GetAreaNodes(Area area) const;
  void BuildAreaPaths(Area area);
  void RefreshAreaNodes(Area area);
  void updateSpaceUI();

  Ref<SpaceMissionProgressUI> spaceMissionProgressUI;
  Ref<SceneObject> missionProgressRoot, zoneLockedRoot;  // one of them is shown
  Ref<Text> zoneLockedText;
  Area lastArea = Area::None;  // that it speaks of
};

}  // namespace game
