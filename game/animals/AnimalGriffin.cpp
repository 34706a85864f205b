#include "game/animals/AnimalGriffin.h"

#include "engine/core/Clock.h"
#include "engine/physics/Collider.h"
#include "game/core/Helper2D.h"
#include "game/run/Player.h"

namespace game {

FIELDS(AnimalGriffin, flyHeight, runTime, risingTime, risingCurve, diveRate, diveCollider)

void AnimalGriffin::Init(Vec3 startPos, float rotation) {
  AnimalPredator::Init(startPos, rotation);
  currentHeight = 0;
  Helper2D::SetPosY(transform(), 0);
  griffinState = GriffinState::running;
}

void AnimalGriffin::Ride(bool startingAnimal) {
  currentHeight = runCounter = risingCounter = 0;
  griffinState = GriffinState::running;
  if (diveCollider) diveCollider->SetEnabled(true);
  AnimalPredator::Ride(startingAnimal);
}

void AnimalGriffin::LeaveAnimal(bool crashed, bool playCrashAnim) {
  if (diveCollider) diveCollider->SetEnabled(false);
  AnimalPredator::LeaveAnimal(crashed, playCrashAnim);
}

void AnimalGriffin::DivingCollision() {
  if (griffinState == GriffinState::running)
    runCounter = 0;
  else
    griffinState = GriffinState::diving;
}

void AnimalGriffin::OnUpdate() {
  if (!WaitsForStart()) Fly();
  AnimalPredator::OnUpdate();
  if (griffinState != GriffinState::running && state != AnimalState::falling &&
      state != AnimalState::waitingForRecycle &&
      Player::Instance()->state != PlayerState::waitingForStart)
    Helper2D::SetPosY(transform(), currentHeight);
}

void AnimalGriffin::Fly() {
  const float dt = Clock::dt();
  const bool ridden = state == AnimalState::ridden;
  switch (griffinState) {
    case GriffinState::running:
      if (!ridden || angerStage != 0) break;
      runCounter += dt;
      if (runCounter <= runTime) break;
      griffinState = GriffinState::rising;
      risingCounter = runCounter = 0;
      Retrigger("forceBuck");
      break;
    case GriffinState::rising:
      if (!ridden) {
        griffinState = GriffinState::diving;
        break;
      }
      risingCounter += dt;
      currentHeight = flyHeight * risingCurve.Evaluate(risingCounter / risingTime);
      ShowSpecial(Clamp01(currentHeight * 3 / flyHeight - 2));
      if (risingCounter <= risingTime) break;
      risingCounter = 0;
      griffinState = GriffinState::flying;
      currentHeight = flyHeight;
      Retrigger("forceRidden");
      break;
    case GriffinState::flying:
      if (!ridden || angerStage > 0) griffinState = GriffinState::diving;
      break;
    case GriffinState::diving:
      currentHeight -= diveRate * dt;
      if (currentHeight <= 0) {
        currentHeight = runCounter = 0;
        griffinState = GriffinState::running;
        Helper2D::SetPosY(transform(), 0);
        CheckAndStartFall();
      }
      ShowSpecial(currentHeight / flyHeight);
      break;
  }
}

}  // namespace game
