#include "game/animals/AnimalLeaper.h"

#include "engine/animation/Animator.h"
#include "engine/core/Clock.h"
#include "engine/core/Log.h"
#include "engine/physics/Collider.h"
#include "game/core/Auto.h"
#include "game/core/Helper2D.h"
#include "game/core/sound/AudioGlobal.h"
#include "game/course/EffectsEvent.h"
#include "game/course/Obstacle.h"
#include "game/run/LandingRange.h"
#include "game/run/Player.h"

namespace game {

FIELDS(AnimalLeaper, leapStrength, leapCollider, prepareTime, jumpTime, landTime, recoveryTime,
       jumpHeight, jumpCurve, jumpSpeedMultiplier, landingShockwave, shockwaveRadius, shockwaveMask)

void AnimalLeaper::Init(Vec3 startPos, float rotation) {
  if (leapCollider) leapCollider->SetEnabled(false);
  Animal::Init(startPos, rotation);
  leapState = LeapState::none;
}

void AnimalLeaper::Ride(bool startingAnimal) {
  Animal::Ride(startingAnimal);
  if (leapCollider) leapCollider->SetEnabled(true);
}

void AnimalLeaper::LeaveAnimal(bool crashed, bool playCrashAnim) {
  if (!crashed && leapState == LeapState::jumping)
    Player::Instance()->landingRange->UpdateLassoSize(
        Stat(UpgradeKeys::vaulterMidJumpLassoModifier));
  Animal::LeaveAnimal(crashed, playCrashAnim);
  if (leapCollider) leapCollider->SetEnabled(false);
}

// ---- the leap

void AnimalLeaper::LeapingCollision(Obstacle* obstacle) {
  constexpr int kWorthIt = 3;  // anything weaker it runs over
  if (leapState == LeapState::none && angerStage == 0 && !obstacle->smashed &&
      obstacle->smashStrength > kWorthIt && obstacle->smashStrength <= leapStrength &&
      !obstacle->IsEdge())
    StartRoutine(LeapRoutine());
}

Routine AnimalLeaper::LeapRoutine() {
  Log::Info("leaping!");
  leapState = LeapState::preparing;
  Retrigger("forceBuck");
  if (state == AnimalState::ridden) AudioGlobal::AnimalJump();
  co_await Auto::Wait(prepareTime);

  leapState = LeapState::jumping;
  if (leapCollider) leapCollider->SetEnabled(false);
  bool lands = false;
  for (jumpCounter = 0; jumpCounter < jumpTime && state != AnimalState::falling;) {
    if (!lands && jumpCounter > landTime) {
      lands = true;
      if (anim) anim->SetTrigger("attack");
    }
    jumpCounter += Clock::dt();
    Helper2D::SetPosY(transform(), jumpHeight * jumpCurve.Evaluate(jumpCounter / jumpTime));
    co_await NextFrame();
  }
  if (state != AnimalState::falling) Helper2D::SetPosY(transform(), 0);
  if (CarriesRider() && !CheckAndStartFall()) SmashLanding();

  leapState = LeapState::recovering;
  co_await Auto::Wait(recoveryTime);
  if (state == AnimalState::ridden && leapCollider) leapCollider->SetEnabled(true);
  leapState = LeapState::none;
}

void AnimalLeaper::SmashLanding() {
  const Vec3 center =
      transform()->position() + transform()->rotation() * Vec3(0, 0, shockwaveRadius);
  if (landingShockwave)
    EffectsEvent::SpawnEffect(landingShockwave.get(), nullptr, center, this, nullptr);
  Flatten(center, Vec3(shockwaveRadius), shockwaveMask, true, Stat(UpgradeKeys::specialCoins));
}

void AnimalLeaper::UpdateAngerTimer() {
  if (OnGround()) Animal::UpdateAngerTimer();
}

void AnimalLeaper::CalculateCurrentAngle() {
  if (leapState != LeapState::preparing) Animal::CalculateCurrentAngle();
}

void AnimalLeaper::MoveAnimal(float newSpeed) {
  if (leapState == LeapState::preparing || angerStage > 1) return;
  if (leapState == LeapState::jumping && state != AnimalState::ridden)
    newSpeed *= 1 + jumpSpeedMultiplier * (0.5f + 0.5f * jumpCounter / jumpTime);
  Animal::MoveAnimal(newSpeed);
}

// No water pulls it down while it leaps.
void AnimalLeaper::DryOff(bool) { Animal::DryOff(OnGround()); }
void AnimalLeaper::EnterSpecialObstacle(Collider* other, bool) {
  Animal::EnterSpecialObstacle(other, OnGround());
}

// ---- the rider's end

void AnimalLeaper::EnterGoingWild() {
  AudioGlobal::PlayerThrown();
  Animal::EnterGoingWild();
  HoldRider();
}

void AnimalLeaper::GetAngry() { Player::Instance()->EatenCrash(); }

}  // namespace game
