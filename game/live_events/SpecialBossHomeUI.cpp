#include "game/live_events/SpecialBossHomeUI.h"

#include <algorithm>

#include "engine/scene/SceneObject.h"
#include "game/ads_analytics/Report.h"
#include "game/core/KaltoGameUtils.h"
#include "game/live_events/SpecialBossManager.h"
#include "game/live_events/SpecialBossUIController.h"

namespace game {

FIELDS(SpecialBossHomeUI, countDownTxt, timeInterval)
HANDLERS(SpecialBossHomeUI, OnBossCliok)

Routine SpecialBossHomeUI::CountDown() {
  while (true) {
    RefreshCountDownText();
    co_await Seconds(timeInterval);
  }
}
void SpecialBossHomeUI::RefreshCountDownText() {
  const int left = SpecialBossManager::Instance()->onlineData().GetRemindSeconds();
  countDownTxt->SetText(KaltoGameUtils::GetDHM(std::max(0, left)));
  if (left <= 0) object()->SetActive(false);
}

void SpecialBossHomeUI::OnBossCliok() {
  Report("bossesOpened", 1);
  SpecialBossManager::Instance()->uIController().ShowSpecialBossMainUI();
}

}  // namespace game
