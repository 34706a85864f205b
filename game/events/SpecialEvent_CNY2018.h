#pragma once
#include "game/events/SpecialEvent_Countdown.h"

namespace game {

// Lanterns follow some animals of the herd and bring tokens.
class SpecialEvent_CNY2018 : public SpecialEvent_Countdown {
  COMPONENT(SpecialEvent_CNY2018, SpecialEvent_Countdown)
 public:
  const char* RulesTerm() const override {
    return MissionCtr ? "eventRulesMissions" : "eventRulesFollowers";
  }
  void OnSpawnAnimal(Animal* animal) override;
  void OnGameEnd() override;
  bool IsShowDecotationItem(const DecorationData& decoration) const override;
};

}  // namespace game
