#pragma once
#include "game/animals/AnimalThrower.h"

namespace game {

// Knows its like: with its special ability it bumps other ants aside.
class AnimalAnt : public AnimalThrower {
  COMPONENT(AnimalAnt, AnimalThrower)
 public:
  void AnimalCrash(Animal* otherAnimal) override;
  void SetupRide() override {}
};

}  // namespace game
