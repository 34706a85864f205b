#pragma once
#include "game/events/SpecialEventBase.h"

namespace game {

// An event that tells how long it lasts. The publisher's block says when it ends, or else the
// template.
class SpecialEvent_Countdown : public SpecialEventBase {
  COMPONENT(SpecialEvent_Countdown, SpecialEventBase)
 public:
  int endDateTimeSecond() const override;
  int SecondsLeft() const;  // 0 afterwards
  bool IsEventUnlocked() const override;

 private:
  std::string endTime = "20301212";
};

}  // namespace game
