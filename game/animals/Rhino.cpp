#include "game/animals/Rhino.h"

#include "engine/core/Clock.h"

namespace game {

FIELDS(Rhino, speedCurve, smashTIncrease)

void Rhino::Ride(bool startingAnimal) {
  rideTime = 0;
  runSpeedModifier = speedCurve.Evaluate(0);
  Elephant::Ride(startingAnimal);
}

void Rhino::OnUpdate() {
  if (CarriesRider() && angerStage < 2) {
    rideTime += Clock::dt();
    float progress = rideTime / (2 * runLength);
    if (Stat(UpgradeKeys::special) > 0)
      progress += smashTIncrease * static_cast<float>(thingsSmashed);
    runSpeedModifier = speedCurve.Evaluate(Clamp01(progress));
  }
  Elephant::OnUpdate();
}

}  // namespace game
