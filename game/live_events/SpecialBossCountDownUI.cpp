#include "game/live_events/SpecialBossCountDownUI.h"

#include <algorithm>

#include "game/core/KaltoGameUtils.h"
#include "game/live_events/SpecialBossManager.h"

namespace game {

FIELDS(SpecialBossCountDownUI, OnCountDownUpdate, remindTimeText, timeInterval)

Routine SpecialBossCountDownUI::CountDown() {
  while (true) {
    RefreshRemindTime();
    OnCountDownUpdate.Invoke();
    co_await Seconds(timeInterval);
  }
}
void SpecialBossCountDownUI::RefreshRemindTime() {
  const int left = SpecialBossManager::Instance()->onlineData().GetRemindSeconds();
  remindTimeText->SetText(KaltoGameUtils::GetLeftTimeStr(std::max(0, left)));
}

}  // namespace game
