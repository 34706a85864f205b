#include "game/animals/AnimalZoomerDontCrash.h"

#include "game/course/Obstacle.h"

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
  if (!SavesRider()) {
    AnimalZoomer::ObstacleCrashVerified(obstacle);
    return;
  }
  if (obstacle->IsEdge())
    TurnAlong(obstacle);
  else
    obstacle->DestroyObstacle();  // else he would fly right into it
  FlingRiderClear(true);
}

}  // namespace game
