#include "game/animals/AnimalWobbler.h"

#include <cmath>

#include "engine/core/Clock.h"
#include "game/core/Helper2D.h"

namespace game {

FIELDS(AnimalWobbler)

void AnimalWobbler::Ride(bool startingAnimal) {
  WobblingZoomer::Ride(startingAnimal);
  wobbleAngle = 0;
  wobbleMagnitude = wobbleMin;
}

void AnimalWobbler::GetAngry() {
  WobblingZoomer::GetAngry();
  StartRoutine(WobbleLoop());
}

Routine AnimalWobbler::WobbleLoop() {
  const float widening = wobbleAccelerationRate * Stat(UpgradeKeys::zoomSpeedMultiplier);
  while (state == AnimalState::ridden) {
    if (wobbleMagnitude < wobbleMax) wobbleMagnitude += widening * Clock::dt();
    Swing();
    co_await NextFrame();
  }
}

// It looks where it will swing next; its way is that of `currentAngle`.
void AnimalWobbler::MoveAnimal(float newSpeed) {
  WobblingZoomer::MoveAnimal(newSpeed);
  Helper2D::SetLocalEulerY(transform(),
                           wobbleMagnitude * std::cos(wobbleCounter * kDegToRad) + currentAngle);
}

float AnimalWobbler::JumpAngleOverride(float angle) {
  if (angerStage < 3) return angle;
  CalculateCurrentAngle();
  return currentAngle - wobbleAngle;
}

}  // namespace game
