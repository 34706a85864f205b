#include "game/animals/AnimalFlyerNoSteering.h"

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
  SteerInAir(diveStrength * (1 - wayDown));
}

}  // namespace game
