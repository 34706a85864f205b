#pragma once
#include "game/animals/WobblingZoomer.h"

namespace game {

// Swings once it is angry, wider and wider.
class AnimalWobbler : public WobblingZoomer {
  COMPONENT(AnimalWobbler, WobblingZoomer)
 public:
  void MoveAnimal(float newSpeed) override;
  void Ride(bool startingAnimal) override;
  void GetAngry() override;
  float JumpAngleOverride(float angle) override;
  Routine WobbleLoop() override;
};

}  // namespace game
