#include "game/run/Player.h"

#include "engine/animation/Animator.h"
#include "engine/core/Log.h"
#include "engine/draw/ParticleSystem.h"
#include "game/animals/Animal.h"
#include "game/course/EffectsEvent.h"
#include "game/course/Obstacle.h"
#include "game/zoo/BabyAnimal.h"

namespace game {

FIELDS(Player, maxSpeed, minSpeed, jumpLeapAcceleration, speedScaleMax, speedScaleIncreaseRate,
       canJumpDelay, autoAimRadius, autoAimDistance, autoAimMaxAngle, autoAimCompensationAmount,
       autoAimMask, groundLayerMask, hipsTransform, startImmunityTimerMax, startTimerMax,
       coinsInAirTimerMax, burnTimeStage1, burnTimeStage2, burnTimeStage3, burnPFXStage1,
       burnPFXStage2, burnPFXStage3, burnPFXExtinguish, defaultController, model, offset, boostPfx,
       aiAvoider, effectMountedCrash, effectJumpCrash, effectStartLanding, effectShockwave,
       effectAnimalSmashStart, effectAnimalSmashPoof, reviveEffectPrefab, igniteEffectPrefab,
       extinguishEffectPrefab, blobShadow, shadowTarget, defaultBlobShadowVec3, edgeFallCurve,
       shockwaveRadius, shockwaveMask, maxShockwaveForce, minShockwaveForce, smashStrength)
HANDLERS(Player, StartRun, RevivePlayer, SetControlFlick, SetSteeringSensitivity)

void Player::OnCreate() {}
void Player::OnUpdate() {}
void Player::OnLateUpdate() {}
void Player::OnTriggerEnter(Collider*) {}
void Player::OnTriggerExit(Collider*) {}
Routine Player::Jump(float, bool, bool, bool) {
  NotBuilt("Player::Jump");
  co_return;
}
float Player::GetAutoAimDirection(float) {
  NotBuilt("Player::GetAutoAimDirection");
  return 0;
}
float Player::GetJumpSpeed() {
  NotBuilt("Player::GetJumpSpeed");
  return 0;
}
void Player::SetJumpCoins(float) { NotBuilt("Player::SetJumpCoins"); }
void Player::SetControlFlick(bool) { NotBuilt("Player::SetControlFlick"); }
void Player::SetSteeringSensitivity(float) { NotBuilt("Player::SetSteeringSensitivity"); }
bool Player::IsTouchInPauseArea(const Touch&) const {
  NotBuilt("Player::IsTouchInPauseArea");
  return false;
}
bool Player::IsGroundAtLocation(Vec3) const {
  NotBuilt("Player::IsGroundAtLocation");
  return false;
}

}  // namespace game
