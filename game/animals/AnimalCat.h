#pragma once
#include "game/animals/Animal.h"

namespace game {

// Can be steered in mid-hop.
class AnimalCat : public Animal {
  COMPONENT(AnimalCat, Animal)
 public:
  void BuckFunction() override;
};

}  // namespace game
