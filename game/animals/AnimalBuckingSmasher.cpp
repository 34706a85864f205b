#include "game/animals/AnimalBuckingSmasher.h"

#include "engine/core/Clock.h"

namespace game {

FIELDS(AnimalBuckingSmasher)

// In mid-buck it throws its rider without raging first.
void AnimalBuckingSmasher::UpdateAngerTimer() {
  isMidBuck_ = angryBuckTimer > Clock::dt();
  AnimalThrower::UpdateAngerTimer();
  isMidBuck_ = false;
}

void AnimalBuckingSmasher::EnterGoingWild() {
  if (!isMidBuck_) AnimalThrower::EnterGoingWild();
}

void AnimalBuckingSmasher::TurnOrBuck() {
  if (angerStage < 2) BuckFunction();
}

void AnimalBuckingSmasher::SmashObstacle(Obstacle* obstacle) {
  AnimalThrower::SmashObstacle(obstacle);
  PayForObstacle(obstacle, Stat(UpgradeKeys::specialCoins));
}

}  // namespace game
