#pragma once
#include "game/events/SpecialEvent_Halloween.h"
#include "game/platform/PushData.h"

namespace game {

// Ghosts follow some animals of the herd and bring tokens, until all is won.
class SpecialEvent_Halloween2 : public SpecialEvent_Halloween {
  COMPONENT(SpecialEvent_Halloween2, SpecialEvent_Halloween)
 public:
  void Initialise() override;
  const char* RulesTerm() const override { return "eventRulesFollowers"; }
  void OnSpawnAnimal(Animal* animal) override;

 private:
  std::vector<PushData> pushDatas;  // reminders
};

}  // namespace game
