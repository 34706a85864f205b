#pragma once
#include "game/events/SpecialEventBase.h"

namespace game {

// An event that has an end of its own, in the template, for when the publisher's block names none.
class SpecialEvent_Countdown : public SpecialEventBase {
  COMPONENT(SpecialEvent_Countdown, SpecialEventBase)
 public:
  int endDateTimeSecond() const override;
  bool IsEventUnlocked() const override;

 private:
  std::string endTime = "20301212";
};

}  // namespace game
