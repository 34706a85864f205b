#include "game/events/SpecialEvent_Countdown.h"

#include "game/core/EventTimer.h"

namespace game {

FIELDS(SpecialEvent_Countdown, endTime)

int SpecialEvent_Countdown::endDateTimeSecond() const {
  const int online = SpecialEventBase::endDateTimeSecond();
  return online != 0 ? online : EventTimer::GetSeconds(endTime, "yyyyMMdd");
}
bool SpecialEvent_Countdown::IsEventUnlocked() const {
  return endDateTimeSecond() >= EventTimer::GetCurrTime() && SpecialEventBase::IsEventUnlocked();
}

}  // namespace game
