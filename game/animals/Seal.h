#pragma once
#include "game/animals/AnimalPermanentBucker.h"

namespace game {

// Hops on land and slides on ice.
class Seal : public AnimalPermanentBucker {
  COMPONENT(Seal, AnimalPermanentBucker)
 public:
  void BuckFunction() override;
  void SmashAnimal(Animal* otherAnimal, bool wasSmashedByPlayer) override;

 protected:
  void OnUpdate() override;
};

}  // namespace game
