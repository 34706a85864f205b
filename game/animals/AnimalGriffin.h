#pragma once
#include "game/animals/AnimalPredator.h"

namespace game {

NAMED_ENUM(GriffinState, running, flying, diving, rising)

// A predator that takes off with its rider and dives at its prey.
class AnimalGriffin : public AnimalPredator {
  COMPONENT(AnimalGriffin, AnimalPredator)
 public:
  GriffinState griffinState = GriffinState::running;
  float runCounter = 0;  // seconds on the ground
};

}  // namespace game
