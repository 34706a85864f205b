#pragma once
#include <vector>

#include "engine/ui/Text.h"
#include "game/live_events/SpecialBossManager.h"

namespace game {

class GoodsPicture;
class SpecialBossCountDownUI;
class SpecialBossRewardItemUI;
class SpecialBossRewardNaviUI;

// One boss from all sides, and what his presents can buy.
class SpecialBossInfoDescUI : public Component {
  COMPONENT(SpecialBossInfoDescUI, Component)
 public:
  void RefreshView(const SpecialBossDataRef& boss);
  void OnLeftClick() { Turn(-1); }
  void OnRightClick() { Turn(1); }
  void OnBackClick();
  void OnPlayClick();
  void OnPurchaseClick();
  void OnDescClick();

 protected:
  void OnCreate() override;
  void OnDestroy() override;

 private:
  void RefreshRewards(const SpecialBossManager::RewardPage& rewards);
  void RefreshStateInfo();
  void RefreshTipsInfo();
  void RefreshPlayTimes();
  void Turn(int step);

  Needed<SceneObject> leftNavigationBtn, rightNavigationBtn;  // to the other bosses
  Needed<SpecialBossCountDownUI> countDownUI;
  Needed<Text> bossAnimalNameText, remindNumText, lockedText, vipTimesText;
  Needed<GoodsPicture> animalPicture;
  Needed<SpecialBossRewardNaviUI> specialBossMainNaviUI;
  Needed<Transform> itemsTransform;
  Needed<SceneObject> playObj, playDisableObj, purchaseObj, purchaseDisableObj;
  std::vector<Ref<SpecialBossRewardItemUI>> selectItems;
  int selectIndex = 0, selectMax = 0;  // among all bosses
  SpecialBossDataRef specialBossData;
};

}  // namespace game
