#include "game/animals/AnimalFlyerThrower.h"

#include <algorithm>

#include "game/run/GM.h"
#include "game/run/Player.h"
#include "game/run/kinds/AnimalVariantMetaBase.h"

namespace game {

FIELDS(AnimalFlyerThrower, goinWildTimeScale, ignoreCoinsOnThrow)

void AnimalFlyerThrower::Init(Vec3 startPos, float rotation) {
  defaultRunSpeed = std::max(defaultRunSpeed, runSpeedModifier);
  RecoverFromWild(defaultRunSpeed);
  AnimalFlyer::Init(startPos, rotation);
  const GenusName kind = animalVariantMeta->genusName();
  if (kind == GenusName::giraffe || kind == GenusName::llama) idleAfterJump = GM::FightsBoss();
}

void AnimalFlyerThrower::Ride(bool startingAnimal) {
  const float coins = Stat(UpgradeKeys::specialCoins);
  if (coins > 0 && !ignoreCoinsOnThrow) Player::Instance()->SetJumpCoins(coins);
  AnimalFlyer::Ride(startingAnimal);
}

void AnimalFlyerThrower::TurnOrBuck() {
  if (angerStage < 2) AnimalFlyer::TurnOrBuck();
}

void AnimalFlyerThrower::EnterGoingWild() {
  GoWildInSlowMotion(goinWildTimeScale);
  AnimalFlyer::EnterGoingWild();
}

void AnimalFlyerThrower::GetAngry() { ThrowRider(defaultRunSpeed); }

void AnimalFlyerThrower::JumpOverride(float angle) {
  if (angerStage < 2 && Player::Instance()->IsGroundAtLocation(transform()->position()))
    RageTowards(angle);
}

}  // namespace game
