#pragma once
#include <functional>
#include <vector>

#include "engine/scene/SceneObject.h"
#include "engine/ui/ScrollRect.h"
#include "engine/ui/Text.h"
#include "game/Game.h"
#include "game/store/PageTarget.h"

namespace game {

class EnergyBundle;
class TabView;

// The shop and its pages. UIController opens it: ShowShopAtPage(PageTarget::Coins, false).
class ShopUI : public Component {
  COMPONENT(ShopUI, Component)
 public:
  void HideShop();
  // Offers come first while there are some, unless the player wants something that they don't have.
  void MoveToPage(PageTarget target, bool ignoreSales);
  void MoveToTarget(RectTransform* target);  // scrolls until it is seen
  float GetVerticalNormalizedPosition(const RectTransform* focusRect) const;  // 1: the top

  // ---- something to report once, when the player comes here
  void AnalyticShopEnterCallback(std::function<void()> call) { analyticCallback = std::move(call); }
  void ClearAnalyticCallBack() { analyticCallback = nullptr; }
  void DoExecuteAnalyticCallBack();
  std::function<void()> analyticCallback;

  Ref<TabView> tabsRootView;

 protected:
  void OnCreate() override;
  void OnEnable() override;
  void OnDisable() override { CancelCalls(); }

 private:
  void ShowTabs();
  Routine ScrollTo(Ref<RectTransform> target);
  ScrollRect* Scroll() const { return object()->GetInChildren<ScrollRect>(); }

  // Cover the buttons of animals that the player has.
  Ref<SceneObject> cashCowPurchasedButton, missionMulePurchasedButton, reviveBirdPurchasedButton,
      luckyLambPurchasedButton;
  Ref<Text> packValue1, packValue2, packValue3;  // coins of the packs
  std::vector<Ref<EnergyBundle>> energyBundles;
  Ref<SceneObject> vipLevelRefreshUI;
};

}  // namespace game
