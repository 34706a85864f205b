#include "game/animals/AnimalPermanentWobbler.h"

#include "engine/core/Clock.h"
#include "game/core/Helper2D.h"

namespace game {

FIELDS(AnimalPermanentWobbler)

void AnimalPermanentWobbler::Ride(bool startingAnimal) {
  WobblingZoomer::Ride(startingAnimal);
  StartRoutine(WobbleLoop());
}

Routine AnimalPermanentWobbler::WobbleLoop() {
  while (state == AnimalState::ridden) {
    if (angerStage > 2 && wobbleMagnitude < wobbleMax)
      wobbleMagnitude += wobbleAccelerationRate * Clock::dt();
    Swing();
    co_await NextFrame();
  }
}

void AnimalPermanentWobbler::MoveAnimal(float newSpeed) {
  WobblingZoomer::MoveAnimal(newSpeed);
  if (model && state != AnimalState::falling)
    Helper2D::SetLocalEulerZ(model.get(), -(currentAngle * leanScale + wobbleAngle * 0.5f));
}

}  // namespace game
