#pragma once
#include "game/animals/Animal.h"

namespace game {

// Pushes other sheep out of its way, once it has learnt to.
class AnimalBouncer : public Animal {
  COMPONENT(AnimalBouncer, Animal)
 public:
  void AnimalCrash(Animal* otherAnimal) override;
};

}  // namespace game
