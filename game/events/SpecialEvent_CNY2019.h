#pragma once
#include "game/events/SpecialEvent_Countdown.h"

namespace game {

// Lanterns, in runs from the regular airship; in the other ones eggs of the great wall bring
// tokens. These also buy the way there.
class SpecialEvent_CNY2019 : public SpecialEvent_Countdown {
  COMPONENT(SpecialEvent_CNY2019, SpecialEvent_Countdown)
 public:
  const char* RulesTerm() const override { return "eventRulesFollowers"; }
  void OnSpawnAnimal(Animal* animal) override;
};

}  // namespace game
