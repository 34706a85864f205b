#include "game/animals/AnimalVaulter.h"

#include "engine/animation/Animator.h"
#include "engine/core/Clock.h"
#include "engine/physics/Collider.h"
#include "game/animals/Leap.h"
#include "game/core/Auto.h"
#include "game/core/Helper2D.h"
#include "game/course/Obstacle.h"
#include "game/run/LandingRange.h"
#include "game/run/Player.h"

namespace game {

FIELDS(AnimalVaulter)

void AnimalVaulter::UpdateAngerTimer() {
  if (vaultState == VaultState::none) VaultingThrower::UpdateAngerTimer();
}

void AnimalVaulter::AnimalCrash(Animal* otherAnimal) {
  if (vaultState == VaultState::none)
    VaultingThrower::AnimalCrash(otherAnimal);
  else
    SmashAnimal(otherAnimal, true);
}

void AnimalVaulter::MeetInFlight(Obstacle* obstacle, bool immuneToWalls) {
  constexpr float kTooHighToSlide = 3.5f;
  const bool edge = obstacle->IsEdge();
  if (!edge && !obstacle->indestructable) {
    SmashObstacle(obstacle);
  } else if (state != AnimalState::ridden) {
    AnimalThrower::ObstacleCrash(obstacle, immuneToWalls);
  } else if (edge && transform()->position().y > kTooHighToSlide) {
    vaultState = VaultState::none;
    Player::Instance()->landingRange->UpdateLassoSize(0);
    StopAllRoutines();
    ObstacleCrashVerified(obstacle);
  } else {
    AnimalThrower::ObstacleCrash(obstacle, edge);
  }
}

Routine AnimalVaulter::VaultRoutine(Ref<Obstacle> obstacle) {
  if (!obstacle)
    TakeOff(nullptr, false, 0);
  else if (obstacle->isArch)
    TakeOff(obstacle.get(), false, 2);
  else
    TakeOff(obstacle.get(), true, obstacle->Get<Collider>()->bounds().max().y);
  co_await Auto::Wait(kCrouch);

  vaultState = VaultState::jumping;
  Leap leap(transform(), jumpForce);
  while (leap.GoesOn(gravity)) co_await NextFrame();
  if (anim) anim->SetTrigger("attack");
  if (CarriesRider() && !CheckAndStartFall()) SmashLanding();
  vaultState = VaultState::none;
}

void AnimalVaulter::SmashLanding() {
  const bool large = Stat(UpgradeKeys::vaulterLargerSmashArea) > 0;
  const float coins = Stat(UpgradeKeys::specialCoins);
  ShowLanding(large);
  if (!smashOnLanding) return;

  const float reach = large ? shockwaveRadiusLarge : shockwaveRadius;
  const Vec3 center = transform()->position() + transform()->rotation() * Vec3(0, 0, reach);
  Flatten(center, {shockwaveRadius, shockwaveRadius, reach}, shockwaveMask,
          Stat(UpgradeKeys::special) > 0 && MaySmashObstacles(), coins);
}

}  // namespace game
