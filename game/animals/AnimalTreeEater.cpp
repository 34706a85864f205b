#include "game/animals/AnimalTreeEater.h"

#include "engine/scene/SceneObject.h"
#include "game/core/sound/AudioGlobal.h"
#include "game/course/Obstacle.h"

namespace game {

FIELDS(AnimalTreeEater, goinWildTimeScale)

void AnimalTreeEater::EatShrub(Obstacle* obstacle) {
  AudioGlobal::AnimalBitePlant(object());
  SmashObstacle(obstacle);
}

void AnimalTreeEater::SmashObstacle(Obstacle* obstacle) {
  // It is reported by its jaws and by its chest; one shrub is one meal.
  const bool fresh = !obstacle->smashed;
  AnimalEater::SmashObstacle(obstacle);
  if (!fresh || obstacle->obstacleType != ObstacleType::Shrub || state != AnimalState::ridden ||
      angerStage > 1)
    return;
  const float rideLength = Stat(UpgradeKeys::rideLength);
  GainPatience((Stat(UpgradeKeys::special) + 1) * MealBonus(rideLength),
               runLength - warningLength + rideLength);
  EatDash(obstacle->object(), 0.3f);
  Chew();
  PayCoins(Stat(UpgradeKeys::specialCoins), transform()->position() + Vec3(0, 1, 4));
}

void AnimalTreeEater::EatDash(SceneObject* shrub, float lerpValue) {
  Bite(shrub->transform()->position(), lerpValue, Stat(UpgradeKeys::rideLength));
}

void AnimalTreeEater::Ride(bool startingAnimal) {
  RecoverFromWild(runSpeedModifier);
  AnimalEater::Ride(startingAnimal);
}

void AnimalTreeEater::EnterGoingWild() {
  GoWildInSlowMotion(goinWildTimeScale, runSpeedModifier);
  AnimalEater::EnterGoingWild();
}

void AnimalTreeEater::GetAngry() { ThrowRider(runSpeedModifier); }

}  // namespace game
