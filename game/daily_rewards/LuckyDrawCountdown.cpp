#include "game/daily_rewards/LuckyDrawCountdown.h"

#include "game/core/EventTimer.h"
#include "game/core/KaltoGameUtils.h"
#include "game/core/TimeManager.h"

namespace game {

FIELDS(LuckyDrawCountdown, timeText)

void LuckyDrawCountdown::OnEnable() {
  CallEvery("time", 0, 1, [this] { timeText->SetText(GetCountdownTomorrowSeconds()); });
}
std::string LuckyDrawCountdown::GetCountdownTomorrowSeconds() {
  return KaltoGameUtils::SecondToNomalTime(TimeManager::Day -
                                           EventTimer::GetCurrTime() % TimeManager::Day);
}

}  // namespace game
