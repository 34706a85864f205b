#pragma once
#include "game/animals/Animal.h"

namespace game {

// Jumps over obstacles by itself.
class AnimalLeaper : public Animal {
  COMPONENT(AnimalLeaper, Animal)
 public:
  virtual void LeapingCollision(Obstacle* obstacle);
};

}  // namespace game
