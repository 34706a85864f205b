#include "game/animals/AnimalCat.h"

namespace game {

FIELDS(AnimalCat)

void AnimalCat::BuckFunction() {
  if (buckSize != 0) BaseTurning();
  Animal::BuckFunction();
}

}  // namespace game
