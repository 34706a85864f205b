#pragma once
#include "game/animals/Animal.h"

namespace game {

// Lives on shrubs: each makes the ride longer.
class AnimalTreeEater : public Animal {
  COMPONENT(AnimalTreeEater, Animal)
 public:
  void EatShrub(Obstacle* obstacle);
};

}  // namespace game
