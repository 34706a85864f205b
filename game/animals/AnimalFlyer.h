#pragma once
#include "game/animals/Animal.h"

namespace game {

NAMED_ENUM(FlyingState, entering, waiting, leaving, idle, running)

// Flies, above the herd or with the rider.
class AnimalFlyer : public Animal {
  COMPONENT(AnimalFlyer, Animal)
 public:
  bool IsFlyer() const override { return true; }

  FlyingState flyingState = FlyingState::entering;
  float cruiseHeight = 0, riddenHeight = 0;  // metres
};

}  // namespace game
