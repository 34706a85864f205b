#pragma once
#include "game/events/EventFollowers.h"
#include "game/events/SpecialEventBase.h"

namespace game {

// Ghosts follow some animals of the herd and bring tokens, until all is won.
class SpecialEvent_Halloween2 : public SpecialEventBase {
  COMPONENT(SpecialEvent_Halloween2, SpecialEventBase)
 public:
  void ModifyPools(PoolOperation operation) override;
  void OnSpawnAnimal(Animal* animal) override;

 private:
  EventFollowers ghosts;
};

}  // namespace game
