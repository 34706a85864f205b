#pragma once
#include "game/animals/AnimalPredator.h"

namespace game {

// Eats what it meets, but keeps the temper of other animals: it bucks when it is angry and harms no
// rider.
class AnimalUnicorn : public AnimalPredator {
  COMPONENT(AnimalUnicorn, AnimalPredator)
 public:
  void BuckFunction() override;
  float GetRunSpeedBeforeModifiers() override { return Animal::GetRunSpeedBeforeModifiers(); }
  void EnterGoingWild() override { Animal::EnterGoingWild(); }
  void MoveAnimal(float newSpeed) override { Animal::MoveAnimal(newSpeed); }
  void AnimalCrash(Animal* otherAnimal) override;
  void GetAngry() override { Animal::GetAngry(); }
  void SlowedBehindAnimal(Animal*) override {}
};

}  // namespace game
