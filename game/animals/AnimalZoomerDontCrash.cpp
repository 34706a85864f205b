#include "game/animals/AnimalZoomerDontCrash.h"

namespace game {

FIELDS(AnimalZoomerDontCrash)

void AnimalZoomerDontCrash::Init(Vec3 startPos, float rotation) {
  AnimalZoomer::Init(startPos, rotation);
  coinsFromGoingMaxSpeed = true;
}

bool AnimalZoomerDontCrash::SavesRider() const {
  return angerStage > 2 && Stat(UpgradeKeys::special) > 0;
}

void AnimalZoomerDontCrash::AnimalCrash(Animal* otherAnimal) {
  if (SavesRider())
    FlingRiderClear(true);
  else
    AnimalZoomer::AnimalCrash(otherAnimal);
}

void AnimalZoomerDontCrash::ObstacleCrashVerified(Obstacle* obstacle) {
  if (SavesRider())
    FlingRiderClear(true);
  else
    AnimalZoomer::ObstacleCrashVerified(obstacle);
}

}  // namespace game
