#include "game/animals/AnimalHydra.h"

#include "engine/core/Random.h"

namespace game {

FIELDS(AnimalHydra)

void AnimalHydra::OnCreate() {
  AnimalWobbler::OnCreate();
  maxWaterDepth = 0.6f;
}

void AnimalHydra::AnimalCrash(Animal* otherAnimal) {
  if (otherAnimal->smashStrength < smashStrength)
    SmashAnimal(otherAnimal, true);
  else
    AnimalWobbler::AnimalCrash(otherAnimal);
}

int AnimalHydra::SmashedSpin() const { return Random::Range(60, 160); }

}  // namespace game
