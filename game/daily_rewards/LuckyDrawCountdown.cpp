#include "game/daily_rewards/LuckyDrawCountdown.h"

#include "game/core/EventTimer.h"
#include "game/core/KaltoGameUtils.h"

namespace game {

FIELDS(LuckyDrawCountdown, timeText)

void LuckyDrawCountdown::OnEnable() {
  CallEvery("time", 0, 1, [this] { timeText->SetText(GetCountdownTomorrowSeconds()); });
}
std::string LuckyDrawCountdown::GetCountdownTomorrowSeconds() {
  constexpr int kDay = 86400;
  return KaltoGameUtils::SecondToNomalTime(kDay - EventTimer::GetCurrTime() % kDay);
}

}  // namespace game
