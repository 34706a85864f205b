#include "game/animals/Elephant.h"

namespace game {

FIELDS(Elephant)

void Elephant::Ride(bool startingAnimal) {
  AnimalThrower::Ride(startingAnimal);
  thingsSmashed = 0;
}

void Elephant::SmashObstacle(Obstacle* obstacle) {
  AnimalThrower::SmashObstacle(obstacle);
  PayForObstacle(obstacle, VipStat(UpgradeKeys::specialCoins));
  ++thingsSmashed;
}

void Elephant::AnimalCrash(Animal* otherAnimal) {
  if (otherAnimal->smashStrength < smashStrength || VipStat(UpgradeKeys::special) > 0) {
    SmashAnimal(otherAnimal, true);
    ++thingsSmashed;
  } else {
    AnimalThrower::AnimalCrash(otherAnimal);
  }
}

void Elephant::ObstacleCrash(Obstacle* obstacle, bool) {
  AnimalThrower::ObstacleCrash(obstacle, true);
}

}  // namespace game
