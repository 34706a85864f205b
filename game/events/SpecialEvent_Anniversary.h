#pragma once
#include "game/events/SpecialEventBase.h"

namespace game {

// The game's birthday: sells the hats of earlier events, and a statue for the cannon.
class SpecialEvent_Anniversary : public SpecialEventBase {
  COMPONENT(SpecialEvent_Anniversary, SpecialEventBase)
 public:
  const char* RulesTerm() const override { return "eventRulesBirthday"; }
};

}  // namespace game
