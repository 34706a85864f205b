#include "game/animals/AnimalFlyerDontCrash.h"

#include "game/course/Obstacle.h"

namespace game {

FIELDS(AnimalFlyerDontCrash, dontCrashSmashStrength)

void AnimalFlyerDontCrash::OnCreate() {
  defaultSmashStrength = smashStrength;
  AnimalFlyer::OnCreate();
}

void AnimalFlyerDontCrash::Init(Vec3 startPos, float rotation) {
  smashAnimals = true;
  smashStrength = dontCrashSmashStrength;
  AnimalFlyer::Init(startPos, rotation);
}

void AnimalFlyerDontCrash::SmashAnimal(Animal* otherAnimal, bool wasSmashedByPlayer) {
  AnimalFlyer::SmashAnimal(otherAnimal, wasSmashedByPlayer);
  FlingRiderClear(false);
}

void AnimalFlyerDontCrash::SmashObstacle(Obstacle* obstacle) {
  AnimalFlyer::SmashObstacle(obstacle);
  if (obstacle->obstacleType == ObstacleType::Shrub)
    PayCoins(Stat(UpgradeKeys::specialCoins), obstacle->transform()->position() + Vec3(0, 2, 0));
  if (obstacle->smashStrength > defaultSmashStrength) FlingRiderClear(false);
}

}  // namespace game
