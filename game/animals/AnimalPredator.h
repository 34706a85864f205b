#pragma once
#include "game/animals/Animal.h"

namespace game {

// Eats other animals, and its rider in the end.
class AnimalPredator : public Animal {
  COMPONENT(AnimalPredator, Animal)
};

}  // namespace game
