#include "game/animals/AnimalKirin.h"

#include <algorithm>

#include "engine/animation/Animator.h"
#include "engine/core/Clock.h"
#include "engine/draw/ParticleSystem.h"
#include "game/core/Helper2D.h"
#include "game/core/sound/AudioGlobal.h"
#include "game/run/Player.h"
#include "game/run/UpgradeManager.h"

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
  if (angerStage > 1) return;
  currentAngle = angle;
  Helper2D::SetEulerY(transform(), angle);
  if (model) Helper2D::SetLocalEulerY(model.get(), 0);
  angerStage = 2;
  EnterGoingWild();
}

// ---- hops

float AnimalKirin::HopLength() const {
  return buckArray.at(static_cast<size_t>(buckArrayCounter)).maxBuckLength *
         Stat(UpgradeKeys::buckLengthMultiplier) *
         UpgradeManager::Instance()
             ->GetCompanionUpgrade(UpgradeKeys::babyBuckSizeMultiplier)
             .Value();
}

void AnimalKirin::TurnOrBuck() {
  if (angerStage > 1) return;
  if (Stat(UpgradeKeys::special) > 0) {
    const float pull = angryBuckTimer / std::max(buckSize, 0.1f) * 0.22f * Clock::dt() * 60;
    Helper2D::SetEulerY(transform(), LerpAngle(transform()->eulerAngles().y, currentAngle, pull));
  }
  BuckFunction();
}

void AnimalKirin::BuckFunction() {
  if (finishedBucking) return;
  angryBuckTimer -= Clock::dt();
  buckSize = HopLength();
  if (angryBuckTimer <= 0 && !stopBucking) StartHop();
  t = (buckSize - angryBuckTimer) / buckSize;
  SetBuckAnimTime(t);
  Player::Instance()->SetPlayerBuckAnim(t);
  Helper2D::SetPosY(transform(),
                    buckArc.Evaluate(t) * buckSize *
                            buckArray.at(static_cast<size_t>(buckArrayCounter)).heightModifier -
                        waterDepth * maxWaterDepth);
  if (model) Helper2D::SetEulerY(model.get(), currentAngle);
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
