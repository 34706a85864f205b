#include "game/animals/WobblingZoomer.h"

#include <cmath>

#include "engine/core/Clock.h"
#include "engine/core/Random.h"

namespace game {

FIELDS(WobblingZoomer, wobbleAccelerationRate, wobbleRate, wobbleMin, wobbleMax)

void WobblingZoomer::Init(Vec3 startPos, float rotation) {
  AnimalZoomer::Init(startPos, rotation);
  wobbleAngle = 0;
  wobbleMagnitude = wobbleMin;
  wobbleCounter = Random::Range(0.0f, 1.0f) > 0.5f ? 0 : 180;
}

void WobblingZoomer::Swing() {
  wobbleCounter = std::fmod(wobbleCounter + Clock::dt() * speed * wobbleRate * 360, 360.0f);
  wobbleAngle = wobbleMagnitude * std::sin(wobbleCounter * kDegToRad);
}

void WobblingZoomer::CalculateCurrentAngle() {
  AnimalZoomer::CalculateCurrentAngle();
  currentAngle += wobbleAngle;
}

void WobblingZoomer::TurnOrBuck() {
  if (angerStage > 2 && buckWhenAngry)
    BuckFunction();
  else
    BaseTurning();
}

}  // namespace game
