#pragma once
#include "game/animals/WobblingZoomer.h"

namespace game {

// Swings from the start, and wider once it is angry.
class AnimalPermanentWobbler : public WobblingZoomer {
  COMPONENT(AnimalPermanentWobbler, WobblingZoomer)
 public:
  void MoveAnimal(float newSpeed) override;
  void Ride(bool startingAnimal) override;
  Routine WobbleLoop() override;
};

}  // namespace game
