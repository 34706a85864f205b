#include "game/animals/AnimalUnicorn.h"

namespace game {

FIELDS(AnimalUnicorn)

void AnimalUnicorn::AnimalCrash(Animal* otherAnimal) {
  if (angerStage == 3)
    Animal::AnimalCrash(otherAnimal);
  else
    AnimalPredator::AnimalCrash(otherAnimal);
}

void AnimalUnicorn::BuckFunction() {
  if (buckSize != 0) SteerInAir(angryBuckTimer / buckSize * 0.1f);
  AnimalPredator::BuckFunction();
}

}  // namespace game
