#include "game/animals/AnimalKirin.h"

#include <algorithm>

#include "engine/animation/Animator.h"
#include "engine/core/Clock.h"
#include "engine/draw/ParticleSystem.h"
#include "game/core/Helper2D.h"
#include "game/core/sound/AudioGlobal.h"
#include "game/run/Player.h"

namespace game {

FIELDS(AnimalKirin, cloudSingle, cloudBurst)

void AnimalKirin::Init(Vec3 startPos, float rotation) {
  stopBucking = false;
  idleAfterJump = true;
  AnimalThrower::Init(startPos, rotation);
}

void AnimalKirin::Ride(bool startingAnimal) {
  stopBucking = false;
  AnimalThrower::Ride(startingAnimal);
}

void AnimalKirin::LeaveAnimal(bool crashed, bool playCrashAnim) {
  AnimalThrower::LeaveAnimal(crashed, playCrashAnim);
  MoveToGround();
}

// ---- patience: it finishes its hop before it goes wild

void AnimalKirin::UpdateAngerTimer() {
  outOfPatience_ = true;
  AnimalThrower::UpdateAngerTimer();
  outOfPatience_ = false;
}

void AnimalKirin::EnterGoingWild() {
  if (outOfPatience_) {
    stopBucking = true;
    if (angryBuckTimer > 0) {
      angerStage = 1;
      return;
    }
    if (anim) anim->ResetTrigger("isBucking");
  }
  AnimalThrower::EnterGoingWild();
}

void AnimalKirin::JumpOverride(float angle) {
  if (angerStage < 2) RageTowards(angle);
}

// ---- hops

void AnimalKirin::TurnOrBuck() {
  if (angerStage > 1) return;
  if (Stat(UpgradeKeys::special) > 0) SteerInAir(angryBuckTimer / std::max(buckSize, 0.1f) * 0.22f);
  BuckFunction();
}

void AnimalKirin::BuckFunction() {
  if (finishedBucking) return;
  angryBuckTimer -= Clock::dt();
  buckSize = HopLength();
  if (angryBuckTimer <= 0 && !stopBucking) StartHop();
  PlaceInHop();
}

void AnimalKirin::StartHop() {
  buckArrayCounter = (buckArrayCounter + 1) % static_cast<int>(buckArray.size());
  if (buckArrayCounter == 0 && Stat(UpgradeKeys::shockwaveOnBuck) > 0)
    Player::Instance()->SendBuckShockWave();
  const float yaw = transform()->eulerAngles().y;
  Helper2D::SetEulerY(transform(), isInIce ? LerpAngle(yaw, currentAngle, 0.5f) : currentAngle);
  buckSize = angryBuckTimer = HopLength();
  if (cloudBurst && !IsOverGround()) cloudBurst->Play();
  AudioGlobal::KirinBuck(object());
}

// ---- clouds in place of ground

bool AnimalKirin::IsOverGround() const {
  return Player::Instance()->IsGroundAtLocation(transform()->position());
}

void AnimalKirin::OnUpdate() {
  const bool walks = (state == AnimalState::running || state == AnimalState::idle) &&
                     transform()->position().y <= 0;
  const bool rages = state == AnimalState::ridden && angerStage > 1;
  if (cloudSingle && (walks || rages) && !IsOverGround()) cloudSingle->Emit(2);
  AnimalThrower::OnUpdate();
}

void AnimalKirin::StartFall(bool isLeftSide, bool fromCollision, bool isFrontEdge) {
  if (!fromCollision) AnimalThrower::StartFall(isLeftSide, false, isFrontEdge);
}

Routine AnimalKirin::FallPunt(bool isLeft, bool) { return TurnAwayFalling(isLeft); }

void AnimalKirin::AlpinePillarCollision(Collider* other) { CrashIntoPillar(other); }

}  // namespace game
