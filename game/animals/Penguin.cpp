#include "game/animals/Penguin.h"

#include "engine/core/Clock.h"

namespace game {

FIELDS(Penguin, zoomingInitialTurningMultiplier, zoomingMaxTurningMultiplier,
       zoomingTurningMultiplierRate)

void Penguin::Init(Vec3 startPos, float rotation) {
  coinsFromGoingMaxSpeed = true;
  zoomingTurningMultiplier = zoomingInitialTurningMultiplier;
  penguinState = PenguinState::idle;
  AnimalZoomer::Init(startPos, rotation);
}

void Penguin::GetAngry() {
  penguinState = PenguinState::sliding;
  AnimalZoomer::GetAngry();
}

void Penguin::TurnOrBuck() {
  if (penguinState == PenguinState::sliding && !(angerStage > 2 && buckWhenAngry)) {
    const float upgrade = Stat(UpgradeKeys::special);
    const float rate = zoomingTurningMultiplierRate * (upgrade > 0 ? upgrade : 1);
    zoomingTurningMultiplier =
        MoveTowards(zoomingTurningMultiplier, zoomingMaxTurningMultiplier, rate * Clock::dt());
    currentAngle *= zoomingTurningMultiplier;
  }
  AnimalZoomer::TurnOrBuck();
}

}  // namespace game
