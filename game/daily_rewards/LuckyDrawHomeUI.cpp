#include "game/daily_rewards/LuckyDrawHomeUI.h"

#include "game/ads_analytics/AdManager.h"
#include "game/core/FormatText.h"
#include "game/core/Helper2D.h"
#include "game/core/KaltoEventManager.h"
#include "game/core/KaltoGameUtils.h"
#include "game/daily_rewards/LuckyDrawMainUI.h"
#include "game/daily_rewards/LuckyDrawManager.h"
#include "game/daily_rewards/LuckyGiftController.h"
#include "game/run/GM.h"
#include "game/screens/ButtonFlash.h"
#include "game/screens/Shown.h"
#include "game/screens/UIController.h"

namespace game {

FIELDS(LuckyDrawHomeUI, timeText, buffDur, LuckyDrawButton, timeIcon, giftTipsObj)
HANDLERS(LuckyDrawHomeUI, ShowLuckyDrawMenuUI, OnShowDescribeClick)

void LuckyDrawHomeUI::OnCreate() {
  const auto events = KaltoEventManager::Instance();
  events->Register(KaltoEventKey::REFRESH_HOME_LUCKDRAW_STATE, this,
                   &LuckyDrawHomeUI::RefreshState);
  events->Register(KaltoEventKey::REFRESH_HOME_LUCKDRAW_DATA, this, &LuckyDrawHomeUI::RefreshData);
  events->Register(KaltoEventKey::LUCKY_GIFT_REFRESH_TIPS, this, &LuckyDrawHomeUI::RefreshGiftTips);
}

void LuckyDrawHomeUI::OnStart() {
  const auto wheel = LuckyDrawManager::Instance();
  wheel->InitTargetTrans(transform());
  RefreshGiftTips();
  const KaltoAny row(wheel->GetActiveLuckyDrawData());
  RefreshData(&row);
  object()->SetActive(wheel->IsLuckDrawEnable());
}
void LuckyDrawHomeUI::OnEnable() {
  CallEvery("refresh", 0, 1, [this] { Refresh(); });
}

void LuckyDrawHomeUI::RefreshState(const EventData* data) {
  object()->SetActive(EventDataUtils::GetValue(data, false));
}
void LuckyDrawHomeUI::RefreshData(const EventData* data) {
  LuckyDrawData* row = EventDataUtils::GetValue<LuckyDrawData*>(data, nullptr);
  if (!row) return;
  luckyDrawData = row;
  timeIcon->SetSprite(row->Icon());
}
void LuckyDrawHomeUI::RefreshGiftTips() {
  Show(giftTipsObj, LuckyDrawManager::Instance()->luckyGiftCtr().HasGiftReward());
}

void LuckyDrawHomeUI::Refresh() {
  const auto wheel = LuckyDrawManager::Instance();
  timeText->SetText(KaltoGameUtils::SecondToMinutesAndSeconds(wheel->GetBuffTimeLeft()));
  if (GM::Instance()->gameState != GameState::Zoo || !wheel->IsLuckDrawEnable()) return;
  BuffCDUICtr(wheel->IsBuffDuration());
  auto* flash = LuckyDrawButton->Get<ButtonFlash>().get();
  if (!flash) return;
  if (wheel->IsNumberEnough() && AdManager::Instance()->IsReady())
    flash->Flash();
  else
    flash->StopFlash();
}
void LuckyDrawHomeUI::BuffCDUICtr(bool isLasting) {
  buffDur->SetActive(isLasting);
  LuckyDrawButton->SetActive(!isLasting);
}

void LuckyDrawHomeUI::ShowLuckyDrawMenuUI() {
  if (LuckyDrawMainUI* screen = LuckyDrawManager::Instance()->LuckyDrawSystemUIControl())
    screen->OpenLuckyDraw();
}
void LuckyDrawHomeUI::OnShowDescribeClick() {
  if (!luckyDrawData || luckyDrawData->buffEffectDescriptionKey.empty()) return;
  UIController::Instance()->UIResponse_ShowLuckyWheelPopup(
      timeIcon->sprite,
      FormatTerm(luckyDrawData->buffEffectDescriptionKey, {luckyDrawData->Rolled(0)}));
}

}  // namespace game
