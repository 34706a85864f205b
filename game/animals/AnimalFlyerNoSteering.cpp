#include "game/animals/AnimalFlyerNoSteering.h"

#include "engine/core/Clock.h"
#include "game/core/Helper2D.h"

namespace game {

FIELDS(AnimalFlyerNoSteering, diveControlZero, diveStrength, oscilateMin)

void AnimalFlyerNoSteering::Init(Vec3 startPos, float rotation) {
  AnimalFlyer::Init(startPos, rotation);
  oscilateSpeed = oscilateMin;
}

void AnimalFlyerNoSteering::TurnOrBuck() {
  if (state != AnimalState::ridden || angerStage < 3 || oscilateT >= bottomTimeRegular) {
    AnimalFlyer::TurnOrBuck();
    return;
  }
  const float wayDown = Clamp01(oscilateT / (bottomTimeRegular * diveControlZero));
  Helper2D::SetLocalEulerY(transform(), LerpAngle(transform()->localEulerAngles().y, currentAngle,
                                                  diveStrength * (1 - wayDown) * Clock::dt() * 60));
}

}  // namespace game
