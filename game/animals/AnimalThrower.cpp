#include "game/animals/AnimalThrower.h"

#include <algorithm>

#include "engine/animation/Animator.h"
#include "game/course/EffectsEvent.h"
#include "game/course/Obstacle.h"
#include "game/run/GM.h"
#include "game/run/Player.h"
#include "game/run/kinds/AnimalVariantMetaBase.h"

namespace game {

FIELDS(AnimalThrower, goinWildTimeScale, ignoreCoinsOnThrow, slapWhenAngry, slapEffectsPrefab,
       slapPos)

void AnimalThrower::Init(Vec3 startPos, float rotation) {
  defaultRunSpeed = std::max(defaultRunSpeed, runSpeedModifier);
  RecoverFromWild(defaultRunSpeed);
  Animal::Init(startPos, rotation);
  const GenusName kind = animalVariantMeta->genusName();
  if (kind == GenusName::giraffe || kind == GenusName::llama) idleAfterJump = GM::FightsBoss();
}

void AnimalThrower::Ride(bool startingAnimal) {
  SetupRide();
  Animal::Ride(startingAnimal);
}

void AnimalThrower::SetupRide() { ArmCoins(VipStat(UpgradeKeys::specialCoins)); }

void AnimalThrower::ArmCoins(float coins) {
  if (coins > 0 && !ignoreCoinsOnThrow) Player::Instance()->SetJumpCoins(coins);
}

void AnimalThrower::TurnOrBuck() {
  if (angerStage < 2) Animal::TurnOrBuck();
}

void AnimalThrower::EnterGoingWild() {
  GoWildInSlowMotion(goinWildTimeScale);
  Animal::EnterGoingWild();
}

void AnimalThrower::GetAngry() {
  ThrowRider(defaultRunSpeed);
  SlapPlayer();
}

void AnimalThrower::SlapPlayer() {
  if (slapWhenAngry && slapPos) EffectsEvent::PlayAt(slapEffectsPrefab, slapPos->position());
}

void AnimalThrower::JumpOverride(float angle) {
  if (angerStage < 2 && Player::Instance()->IsGroundAtLocation(transform()->position()))
    RageTowards(angle);
}

void AnimalThrower::PayForObstacle(const Obstacle* obstacle, float coins) {
  PayCoins(coins, obstacle->transform()->position() + Vec3(0, 2, 0));
}

}  // namespace game
