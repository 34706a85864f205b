#include "game/daily_rewards/LuckyDrawResultsUI.h"

#include "game/ads_analytics/AdManager.h"
#include "game/ads_analytics/Report.h"
#include "game/ads_analytics/SwrveLuckyDrawConstants.h"
#include "game/core/KaltoEventManager.h"
#include "game/customisation/BadgeManager.h"
#include "game/daily_rewards/LuckyDrawMainUI.h"
#include "game/daily_rewards/LuckyDrawManager.h"
#include "game/daily_rewards/LuckyDrawResultsGainUI.h"
#include "game/daily_rewards/LuckyDrawResultsGoodsUI.h"
#include "game/daily_rewards/LuckyGiftController.h"

namespace game {

FIELDS(LuckyDrawResultsUI, Button_another, button_anotherGrey, ButtonLuckyOk, ButtonGiftOk,
       luckyDrawResultsGainUI, luckyDrawResultsGoodsUI)
HANDLERS(LuckyDrawResultsUI, AnotherLuckyDraw, DetermineButton, OnGiftConfirmClick, Confirm)

void LuckyDrawResultsUI::OnEnable() {
  RefreshState();
  CallEvery("video", 1, 1, [this] { RefreshState(); });
}

void LuckyDrawResultsUI::RefreshView(const LuckyDrawData& row) {
  mluckyDrawData = &row;
  mGiftData = nullptr;
  const bool isGain = row.buffShowType == BuffShowType::Gain;
  luckyDrawResultsGainUI->object()->SetActive(isGain);
  luckyDrawResultsGoodsUI->object()->SetActive(!isGain);
  if (isGain)
    luckyDrawResultsGainUI->UpdateView(row);
  else
    luckyDrawResultsGoodsUI->UpdateView(row);
  ButtonLuckyOk->SetActive(true);
  ButtonGiftOk->SetActive(false);
  object()->SetActive(true);
  RefreshState();
}

void LuckyDrawResultsUI::RefreshGiftView(LuckyGiftData& gift) {
  mluckyDrawData = nullptr;
  mGiftData = &gift;
  luckyDrawResultsGainUI->object()->SetActive(false);
  luckyDrawResultsGoodsUI->object()->SetActive(true);
  luckyDrawResultsGoodsUI->RefreshGiftInfo(gift);
  ButtonLuckyOk->SetActive(false);
  ButtonGiftOk->SetActive(true);
  object()->SetActive(true);
  RefreshState();
}

// Once a draw, and of what lasts only while it does.
void LuckyDrawResultsUI::RefreshState() {
  const auto wheel = LuckyDrawManager::Instance();
  const bool isOffered = mluckyDrawData && wheel->activeAdType != LuckyDrawAdType::RetrieveVideo &&
                         (!mluckyDrawData->IsTimed() || wheel->IsBuffDuration());
  const bool hasVideo = isOffered && AdManager::Instance()->IsReady();
  Button_another->SetActive(hasVideo);
  button_anotherGrey->SetActive(isOffered && !hasVideo);
}

void LuckyDrawResultsUI::AnotherLuckyDraw() {
  Report("wheel", SwrveLuckyDrawConstants::RE_GACHA, "click");
  AdManager::Instance()->ShowAd_LuckyDraw(LuckyDrawAdType::RetrieveVideo);
}
void LuckyDrawResultsUI::DetermineButton() {
  Report("wheel", "close", "get");
  GetInParents<LuckyDrawMainUI>()->ExitLuckdrawPart();
}

void LuckyDrawResultsUI::OnGiftConfirmClick() {
  const auto events = KaltoEventManager::Instance();
  const auto badges = BadgeManager::Instance();
  HideLuckyDrawResultsUI();
  events->PostNotify(KaltoEventKey::LUCKY_GIFT_DATA_UPDATE,
                     KaltoAny(LuckyDrawManager::Instance()->luckyGiftCtr().GetCurrentGiftData()));
  const bool hadBadges = mGiftData && mGiftData->Badge() > 0;
  mGiftData = nullptr;
  if (!hadBadges || !badges->IsEnable() || badges->IsTutorialComplete()) return;
  badges->ShowBadgeNoticeTutorial();
  GetInParents<LuckyDrawMainUI>()->HideLuckyDrawMenuUI();
  events->PostNotify(KaltoEventKey::LUCKY_GIFT_REFRESH_TIPS);
}

}  // namespace game
