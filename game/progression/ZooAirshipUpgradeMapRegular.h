#pragma once
#include "game/progression/ZooAirshipUpgradeMapBase.h"

namespace game {

class BadgeOnUI;
class MapUpgradeRequirements;
class ZooAirshipUpgradeControllerBase;
struct EventData;

// The first airship's map: one path through all of its worlds, and the price of the next stop.
class ZooAirshipUpgradeMapRegular : public ZooAirshipUpgradeMapBase {
  COMPONENT(ZooAirshipUpgradeMapRegular, ZooAirshipUpgradeMapBase)
 public:
  void RefreshMap() override;
  void ScrollChanged() override;
  void ScrollToArea(Area area) override;
  // A stop has been reached: the ship flies there, and the zoo shows what it has brought.
  virtual Routine UpgradeSequence();
  Button* UpgradeButton() const { return upgradeButton.get(); }

 protected:
  void OnCreate() override;
  void OnEnable() override;

 private:
  void RefreshUpgradeButton();
  void PaintUpgradeButton(bool interactable, bool shouldFlash, bool isMaxLevel);
  void RefreshSubscribeUi();
  void RefreshCostTxt();
  void RefreshUnlockPoint(const EventData* data);
  void UpdateAreaName();
  void WriteNews();
  void PrepareForFlight();
  Routine FlyTo(int stop);
  void FinishUpgrade();

  Ref<Text> nextUpgradeName, upgradeCost, upgradeButtonText, maxLevelText;
  Ref<MapUpgradeRequirements> requirementViewer;
  Ref<Button> upgradeButton;
  Ref<Image> upgradeButtonUnder, upgradeButtonTop;
  Ref<SceneObject> upgradeInfoRoot;
  Ref<RectTransform> upgradeInfoBacking;
  float barSizeRegular = 0, barSizeMaxLevel = 0;  // its height
  Ref<RectTransform> _subscribeBuffTrans;         // says that a subscription lowers the price
  Ref<Transform> _barBotPosDefaultTrans;          // where the backing ends without it
  Ref<BadgeOnUI> _badge;                          // what the next stop gives
  Ref<SceneObject> unlockPointBtn;
};

}  // namespace game
