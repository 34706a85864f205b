#include "game/store/AdToIAP_DoubleCoins.h"

#include <algorithm>

#include "engine/scene/World.h"
#include "game/ads_analytics/AdManager.h"
#include "game/ads_analytics/ChinaAdToIapConstants.h"
#include "game/core/EventTimer.h"
#include "game/core/FormatText.h"
#include "game/core/KaltoLocalization.h"
#include "game/core/economy/EconomyManager.h"
#include "game/core/save/Cloud.h"
#include "game/missions/OfferBar.h"
#include "game/screens/Shown.h"
#include "game/screens/UIControllerManager.h"
#include "game/store/ChinaChannelPanel.h"
#include "game/zoo/ZooManager.h"

namespace game {

FIELDS(AdToIAP_DoubleCoins, doubleCoinsCD)

static constexpr const char* kTimer = "IapToDoubleCoin";

int AdToIAP_DoubleCoins::GetTimeCount() const {
  if (IsDoubleTime <= 0) return 0;
  return std::max(0, doubleCoinsCD - EventTimer::TimeSinceEvent(kTimer));
}
AdToIAP_Type AdToIAP_DoubleCoins::AdToIAP_GetType() const {
  return IsDoubleTime > 0 ? AdToIAP_Type::IAP : AdToIAP_Bar::AdToIAP_GetType();
}

// ---- the panel

void AdToIAP_DoubleCoins::HideIAPOfferBar() {
  if (buttonPanel) World::Destroy(buttonPanel->object());
}

void AdToIAP_DoubleCoins::ShowIAPOfferBar(OfferBar* offerBar) {
  HideIAPOfferBar();
  if (!offerBar || !IsOffered() || ZooManager::Instance()->AnimalCountTotal() <= 1) return;
  buttonPanel = LoadPanel("DoubleCoinPanel", offerBar->transform());
  if (!buttonPanel) return;
  offerBar_ = offerBar;
  Show(offerBar->button, false);
  for (const Ref<Text>& text : {offerBar->offerText, offerBar->fullWidthText})
    if (text) text->object()->SetActive(false);
  runCoins_ = AdManager::Instance()->EachRunMoney();
  doubledCoins_ = 0;
  if (GetTimeCount() > 0)
    DoubleCoins();
  else
    IsDoubleTime = 0;
  RefreshPanel();
}

void AdToIAP_DoubleCoins::RefreshPanel() {
  const auto text = KaltoLocalization::GetStringWithKey;
  shownTime_ = GetTimeCount();
  if (doubledCoins_ > 0) {
    buttonPanel->SetText(FormatText(text("DOUBLE_COIN_TEXT_IAP"), {doubledCoins_}),
                         shownTime_ > 0
                             ? FormatText(text("DOUBLE_COIN_TIME"), {secondToNomalTime(shownTime_)})
                             : "");
    return buttonPanel->Offer({});
  }
  buttonPanel->SetText(FormatText(text("DOUBLE_COIN_TEXT_NONE"), {runCoins_}),
                       FormatText(text("DOUBLE_COIN_NOTE"), {doubleCoinsCD / 60}));
  buttonPanel->Offer({.product = productId});
  ReportProduct(ChinaAdToIapConstants::IAP_SHOW);
}

void AdToIAP_DoubleCoins::OnUpdate() {
  if (buttonPanel && doubledCoins_ > 0 && shownTime_ > 0 && shownTime_ != GetTimeCount())
    RefreshPanel();
}

// ---- what it brings

// Once for each run.
void AdToIAP_DoubleCoins::DoubleCoins() {
  const int coins = std::exchange(runCoins_, 0);
  if (coins <= 0) return;
  EconomyManager::Instance()->EarnMoney(coins, "DoubleCoin", "", true, true);
  doubledCoins_ = coins;
  const auto ads = AdManager::Instance();
  if (ads->EachRunMoney() != coins) return;  // the next run has begun
  UIControllerManager::Instance()->UpdateCurrentGetCoinText(2 * coins);
  ads->SetEachRunMoney(0);
}

bool AdToIAP_DoubleCoins::OnIapCallBack() {
  ReportProduct(ChinaAdToIapConstants::IAP_SUCCESS);
  IsDoubleTime = 1;
  EventTimer::StartEventTimer(kTimer, 0, false);
  DoubleCoins();
  Cloud::Provider().Storage.Save();
  if (offerBar_ && buttonPanel && buttonPanel->IsActive())
    offerBar_->object()->SetActive(false);
  else
    TellHeld(productId);
  return true;
}

}  // namespace game
