#pragma once
#include "game/events/SpecialEventBase.h"

namespace game {

// An event that tells how long it lasts. Its template has an end of its own, for when the
// publisher's block names none.
class SpecialEvent_Countdown : public SpecialEventBase {
  COMPONENT(SpecialEvent_Countdown, SpecialEventBase)
 public:
  int endDateTimeSecond() const;  // of UTC
  int SecondsLeft() const;        // 0 afterwards
  bool IsEventUnlocked() const override;

 private:
  std::string endTime = "20301212";
};

}  // namespace game
