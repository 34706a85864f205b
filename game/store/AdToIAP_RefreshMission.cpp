#include "game/store/AdToIAP_RefreshMission.h"

#include <algorithm>
#include <utility>

#include "engine/scene/World.h"
#include "game/ads_analytics/ChinaAdToIapConstants.h"
#include "game/core/EventTimer.h"
#include "game/core/FormatText.h"
#include "game/core/Helper2D.h"
#include "game/core/KaltoLocalization.h"
#include "game/core/economy/EconomyManager.h"
#include "game/core/save/Cloud.h"
#include "game/missions/MissionManager.h"
#include "game/missions/UIMissionViewNextPage.h"
#include "game/screens/UIController.h"
#include "game/store/ChinaChannelPanel.h"

namespace game {

FIELDS(AdToIAP_RefreshMission, dayOfIapPurchaseMaxCount, costCoins, refreshCount)
HANDLERS(AdToIAP_RefreshMission, OnRefreshCallBack, OnCoinCallBack)

AdToIAP_Type AdToIAP_RefreshMission::AdToIAP_GetType() const {
  return RefreshMissionCount > 0 ? AdToIAP_Type::IAP : AdToIAP_Bar::AdToIAP_GetType();
}

// ---- the view

void AdToIAP_RefreshMission::ShowIAPRefreshMissionBar(const Ref<SceneObject>& videoButton,
                                                      const Ref<Text>& text,
                                                      UIMissionViewNextPage* page) {
  if (!IsOffered()) return;
  ClearView();
  refreshInfoView = LoadPanel("RefreshMissionInfoView", page->transform());
  if (!refreshInfoView) return;
  videoButton->SetActive(false);
  text->object()->SetActive(false);
  RefreshView();
}
void AdToIAP_RefreshMission::ClearView() {
  if (refreshInfoView) World::Destroy(refreshInfoView->object());
}

void AdToIAP_RefreshMission::CheckAndUpdateDate() {
  const int today = EventTimer::GetCurrDays();
  if (RefreshMissionCountDay >= today) return;
  RefreshMissionCountDay = today;
  CurrentIapPurchaseCount = 0;
}

bool AdToIAP_RefreshMission::IsForCoins() const {
  return UseFreeRefreshMissionDay < EventTimer::GetCurrDays() &&
         EconomyManager::Instance()->CurrentMoney() > costCoins;
}

std::string AdToIAP_RefreshMission::TimeLeft() const {
  const int left = std::max(0, MissionManager::Instance()->TimeTillNextMission());
  return FormatText(KaltoLocalization::GetStringWithKey("REFRESH_MISSION_TEXT_NONE"),
                    {IsForCoins() ? secondToNomalTime(left) : Helper2D::GetHM(left)});
}

void AdToIAP_RefreshMission::OnUpdate() {
  const int now = EventTimer::GetCurrTime();
  if (refreshInfoView && std::exchange(shownAt_, now) != now) refreshInfoView->SetTime(TimeLeft());
}

void AdToIAP_RefreshMission::RefreshView() {
  CheckAndUpdateDate();
  const auto text = KaltoLocalization::GetStringWithKey;
  const std::string next = TimeLeft();
  if (IsForCoins()) {
    refreshInfoView->SetText(next, text("REFRESH_MISSION_TEXT_FREE"));
    refreshInfoView->Offer({.coins = std::to_string(costCoins) + " 刷新"});
    return ReportProduct(ChinaAdToIapConstants::COIN_SHOW);
  }
  if (RefreshMissionCount > 0) {
    refreshInfoView->SetText(
        next, FormatText(text("REFRESH_MISSION_TEXT_IAP"), {RefreshMissionCount.Value()}));
    return refreshInfoView->Offer({.held = text("REFRESH_MISSION_BUTTON_TEXT")});
  }
  const int left = std::max(0, dayOfIapPurchaseMaxCount - CurrentIapPurchaseCount);
  refreshInfoView->SetText(
      next, FormatText(text("REFRESH_MISSION_LIMIT"), {left, dayOfIapPurchaseMaxCount}));
  refreshInfoView->Offer({.product = left > 0 ? productId : ""});
  if (left > 0) ReportProduct(ChinaAdToIapConstants::IAP_SHOW);
}

// ---- the missions

void AdToIAP_RefreshMission::FindMission(const std::function<void()>& pay) {
  const CloudSaveWrapper::Together together(Cloud::Provider().Storage);
  MissionManager::Instance()->AdSuccessNewMission(false, [&] {
    pay();
    EventTimer::StartEventTimer("cdForNewMission");
  });
}

void AdToIAP_RefreshMission::OnRefreshCallBack() {
  if (RefreshMissionCount > 0) FindMission([this] { --RefreshMissionCount; });
}

void AdToIAP_RefreshMission::OnCoinCallBack() {
  const auto economy = EconomyManager::Instance();
  if (!economy->CheckIfCanMakePayment(costCoins)) return UIController::Instance()->ShowShopPrompt();
  FindMission([&] {
    economy->MakePayment(costCoins, "refreshMission", "", true);
    ReportProduct(ChinaAdToIapConstants::COIN_SUCCESS);
    UseFreeRefreshMissionDay = EventTimer::GetCurrDays();
  });
}

bool AdToIAP_RefreshMission::OnIapCallBack() {
  ReportProduct(ChinaAdToIapConstants::IAP_SUCCESS);
  CheckAndUpdateDate();
  ++CurrentIapPurchaseCount;
  RefreshMissionCount += refreshCount;
  Cloud::Provider().Storage.Save();
  if (refreshInfoView)
    RefreshView();
  else
    TellHeld(productId);
  return true;
}

}  // namespace game
