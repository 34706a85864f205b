#include "game/animals/FlyingAwayDragon.h"

#include <cmath>

#include "engine/core/Clock.h"

namespace game {

FIELDS(FlyingAwayDragon, leavingAngleSpeed, goingWildRunSpeed)

void FlyingAwayDragon::Init(Vec3 startPos, float rotation) {
  AnimalThrower::Init(startPos, rotation);
  leavingAngle = {0, 0, 1};
  buckBuildUpCount = kNoBuildUp;
}

void FlyingAwayDragon::TurnOrBuck() {
  BaseTurning();
  if (buckWhenAngry) BuckFunction();
}

void FlyingAwayDragon::EnterGoingWild() {
  AnimalThrower::EnterGoingWild();
  runSpeedModifier = goingWildRunSpeed;
}

void FlyingAwayDragon::ObstacleCrash(Obstacle* obstacle, bool) {
  AnimalThrower::ObstacleCrash(obstacle, false);
}

void FlyingAwayDragon::MoveAnimal(float newSpeed) {
  if (state != AnimalState::ignoreAll) {
    AnimalThrower::MoveAnimal(newSpeed);
    return;
  }
  leavingAngle = RotateTowards(leavingAngle, {0, 2, 1}, leavingAngleSpeed * Clock::dt(), 0);
  transform()->Translate(leavingAngle * FlyingSpeed(newSpeed) * Clock::dt());
  if (model)
    model->SetLocalEulerAngles(
        {-std::atan2(leavingAngle.y, leavingAngle.z) * kRadToDeg, 0, -currentAngle * leanScale});
}

}  // namespace game
