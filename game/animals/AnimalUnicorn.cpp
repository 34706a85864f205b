#include "game/animals/AnimalUnicorn.h"

#include "engine/core/Clock.h"
#include "game/core/Helper2D.h"

namespace game {

FIELDS(AnimalUnicorn)

void AnimalUnicorn::AnimalCrash(Animal* otherAnimal) {
  if (angerStage == 3)
    Animal::AnimalCrash(otherAnimal);
  else
    AnimalPredator::AnimalCrash(otherAnimal);
}

void AnimalUnicorn::BuckFunction() {
  if (buckSize != 0)
    Helper2D::SetLocalEulerY(transform(),
                             LerpAngle(transform()->localEulerAngles().y, currentAngle,
                                       angryBuckTimer / buckSize * 0.1f * Clock::dt() * 60));
  AnimalPredator::BuckFunction();
}

}  // namespace game
