#include "game/animals/AnimalDimetrodon.h"

#include "engine/core/Clock.h"
#include "engine/core/Random.h"
#include "engine/scene/SceneObject.h"
#include "game/run/GM.h"

namespace game {

FIELDS(AnimalDimetrodon, sailChangeRate, galvorningSpeedFastMin, galvorningSpeedFastMax,
       galvorningSpeedSlowMin, galvorningSpeedSlowMax, galvorningSpeedModifierSlowRate,
       galvorningSpeedModifierFastRate, landingCollider)

void AnimalDimetrodon::OnCreate() {
  AnimalThrower::OnCreate();
  if (animalVariantMeta) SetSail(false);
}

void AnimalDimetrodon::Init(Vec3 startPos, float rotation) {
  AnimalThrower::Init(startPos, rotation);
  SetSail(false);
}

void AnimalDimetrodon::Ride(bool startingAnimal) {
  AnimalThrower::Ride(startingAnimal);
  SetSail(false);
  if (!startingAnimal)
    PayCoins(Stat(UpgradeKeys::specialCoins), transform()->position() + Vec3(0, 3, 3));
}

void AnimalDimetrodon::GetAngry() {
  AnimalThrower::GetAngry();
  SetSail(true);
}

void AnimalDimetrodon::JumpOverride(float angle) {
  AnimalThrower::JumpOverride(angle);
  SetSail(true);
}

void AnimalDimetrodon::SetSail(bool fast) {
  if (GM::Instance()->gameState == GameState::Zoo) return;
  sailState = fast ? SailState::fast : SailState::slow;
  galvorningSpeedTimer = fast ? Random::Range(galvorningSpeedFastMin, galvorningSpeedFastMax)
                              : Random::Range(galvorningSpeedSlowMin, galvorningSpeedSlowMax) +
                                    Stat(UpgradeKeys::special);
  if (landingCollider) landingCollider->SetActive(!fast);
  Retrigger("forceRidden");
}

void AnimalDimetrodon::OnUpdate() {
  AnimalThrower::OnUpdate();
  const bool fast = sailState == SailState::fast;
  if (state == AnimalState::running && !beingLandedOn) {
    galvorningSpeedTimer -= Clock::dt();
    if (galvorningSpeedTimer < 0) SetSail(!fast);
  }
  sailAmount =
      MoveTowards(sailAmount, sailState == SailState::fast ? 1 : 0, sailChangeRate * Clock::dt());
  galvorningSpeedModifier =
      Lerp(galvorningSpeedModifierSlowRate, galvorningSpeedModifierFastRate, sailAmount);
  ShowSpecial(sailAmount);
}

}  // namespace game
