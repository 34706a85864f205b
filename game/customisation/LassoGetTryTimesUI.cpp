#include "game/customisation/LassoGetTryTimesUI.h"

#include "engine/scene/World.h"
#include "engine/ui/Text.h"
#include "game/ads_analytics/Report.h"
#include "game/ads_analytics/SwrveLassoConstants.h"
#include "game/customisation/LassoManager.h"
#include "game/customisation/LassoTryItems.h"
#include "game/customisation/LassoTutorialController.h"
#include "game/events/SpecialEventBase.h"
#include "game/events/SpecialEventManager.h"
#include "game/screens/UIController.h"
#include "game/store/SubscribeManager.h"
#include "game/store/VipManager.h"
#include "game/store/VipUIController.h"

namespace game {

FIELDS(LassoGetTryTimesUI, DescribesPanel, videoPanel, coinPanel, moneyPanel, acticityPanel,
       freePanel, activityEnd)
HANDLERS(LassoGetTryTimesUI, OnBackClick)

void LassoGetTryTimesUI::Show() {
  object()->SetActive(true);
  transform()->SetAsLastSibling();
}
void LassoGetTryTimesUI::Hide() {
  object()->SetActive(false);
  LassoManager::Instance()->RefreshButtons();
}
void LassoGetTryTimesUI::OnBackClick() {
  Hide();
  if (isTutortal) Report("lassoLesson", SwrveLassoConstants::PV_TUTORIAL_LASSO_BACK);
}

LassoTryItem* LassoGetTryTimesUI::AddItem(const Ref<SceneObject>& item) {
  return World::Instantiate(item.get(), DescribesPanel.get())->Get<LassoTryItem>();
}

void LassoGetTryTimesUI::Clear() {
  while (!DescribesPanel->transform()->children().empty())
    World::Destroy(DescribesPanel->transform()->children().front()->object());
}

void LassoGetTryTimesUI::ShowName(const LassoData& lasso) {
  object()->Find("Card/Title")->Get<Text>()->SetTerm(lasso.lassoName);
}

void LassoGetTryTimesUI::ShowFor(LassoData& lasso) {
  Show();
  RefreshView(lasso);
}
void LassoGetTryTimesUI::RefreshView(LassoData& lasso) {
  isTutortal = false;
  Clear();
  ShowName(lasso);
  const auto add = [&](const Ref<SceneObject>& item) { AddItem(item)->RefreshView(lasso); };
  if (lasso.isFreeGet) add(freePanel);
  if (LassoManager::Instance()->IsHasVideo() && lasso.videoExchangeTimes != 0) add(videoPanel);
  for (const LassoCoinExchangeTimesData& price : lasso.coinExchangeTimesDatas) {
    auto* item = dynamic_cast<LassoCoinGetTimesItemUI*>(AddItem(coinPanel));
    item->coinExchangeTimesData = price;
    item->RefreshView(lasso);
  }
  if (!lasso.purchaseId.empty()) add(moneyPanel);
  if (lasso.jumpToUI != JumpToUI::None) add(acticityPanel);
}

void LassoGetTryTimesUI::ShowFreePanel() {
  LassoData* present = LassoManager::Instance()->GetLassoData(LassoConstant::Lasso_Free);
  if (!present) return;
  Show();
  Clear();
  ShowName(*present);
  AddItem(freePanel)->RefreshView(*present);
  isTutortal = true;
  LassoManager::Instance()->lassoTutorialController().SetLassoTutorialState(
      LassoTutorialState::LassoTutorialcomplete);
}

void LassoGetTryTimesUI::GoTo(LassoData& lasso) {
  if (lasso.jumpToUI == JumpToUI::None) return;
  const auto window = LassoManager::Instance()->getTryTimesUI();
  if (lasso.jumpToUI == JumpToUI::ActivityToTag) {
    if (window->activityEnd) window->activityEnd->SetActive(true);
    return;
  }
  window->Hide();
  UIController::Instance()->HideHatSelection();
  if (lasso.jumpToUI == JumpToUI::VIP) return VipManager::Instance()->vipUIMgr()->ShowMainUI();
  if (lasso.jumpToUI == JumpToUI::Subscribe)
    return SubscribeManager::Instance()->SetSubscribeViewVisiable(true, 0);
  SpecialEventManager::Instance()->ShowMenuUI("eventButton");
  if (const auto event = SpecialEventManager::Instance()->activeEvent)
    event->ShowExchangeItem("GiftExchange", "Lasso");
}

}  // namespace game
