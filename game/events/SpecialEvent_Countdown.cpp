#include "game/events/SpecialEvent_Countdown.h"

#include <algorithm>

#include "game/core/EventTimer.h"
#include "game/events/SpecialEventManager.h"

namespace game {

FIELDS(SpecialEvent_Countdown, endTime)

int SpecialEvent_Countdown::endDateTimeSecond() const {
  const int online = SpecialEventManager::Instance()->specialEventData.endSeconds();
  return online != 0 ? online : EventTimer::GetSeconds(endTime, "yyyyMMdd");
}
int SpecialEvent_Countdown::SecondsLeft() const {
  return std::max(endDateTimeSecond() - EventTimer::GetCurrTime(), 0);
}
bool SpecialEvent_Countdown::IsEventUnlocked() const {
  return endDateTimeSecond() >= EventTimer::GetCurrTime() && SpecialEventBase::IsEventUnlocked();
}

}  // namespace game
