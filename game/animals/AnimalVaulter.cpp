#include "game/animals/AnimalVaulter.h"

#include "engine/animation/Animator.h"
#include "engine/core/Clock.h"
#include "engine/physics/Collider.h"
#include "engine/physics/Physics.h"
#include "game/core/Auto.h"
#include "game/core/Helper2D.h"
#include "game/course/Obstacle.h"
#include "game/live_events/SpecialBossManager.h"
#include "game/missions/BossMissionManager.h"
#include "game/missions/MissionManager.h"
#include "game/missions/MissionProgress.h"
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
  const bool edge = IsEdge(obstacle);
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
  co_await Auto::Wait(0.08f);

  vaultState = VaultState::jumping;
  float height = transform()->position().y;
  float rise = jumpForce;
  while (height > 0) {
    height += rise * Clock::dt();
    rise -= gravity * Clock::dt();
    Helper2D::SetPosY(transform(), height);
    co_await NextFrame();
  }
  Helper2D::SetPosY(transform(), 0);
  if (anim) anim->SetTrigger("attack");
  if (CarriesRider() && !CheckAndStartFall()) SmashLanding();
  vaultState = VaultState::none;
}

// A boss of the missions has to be beaten by other means.
bool AnimalVaulter::MaySmashObstacles() {
  constexpr int kUnsmashable = 10005;
  const MissionControllerBase* missions = MissionManager::Instance()->GetActiveMissionController();
  if (!missions || SpecialBossManager::Instance()->bossMissionActivated()) return false;
  if (!BossMissionManager::Instance()->bossMissionActivated()) return true;
  const MissionProgress* boss = missions->TrackedBossMission();
  return !boss || !boss->missionInstance || boss->missionInstance->id != kUnsmashable;
}

void AnimalVaulter::SmashLanding() {
  const bool large = Stat(UpgradeKeys::vaulterLargerSmashArea) > 0;
  const float coins = Stat(UpgradeKeys::specialCoins);
  ShowLanding(large);
  if (!smashOnLanding) return;

  const float reach = large ? shockwaveRadiusLarge : shockwaveRadius;
  const Vec3 center = transform()->position() + transform()->rotation() * Vec3(0, 0, reach);
  const bool obstaclesToo = Stat(UpgradeKeys::special) > 0 && MaySmashObstacles();
  for (Collider* collider : Physics::OverlapBox(center, {shockwaveRadius, shockwaveRadius, reach},
                                                {1, 0, 0, 0}, shockwaveMask)) {
    if (auto* animal = collider->Get<Animal>()) {
      if (animal == this || animal->state == AnimalState::crashed) continue;
      SmashAnimal(animal, state == AnimalState::ridden);
    } else if (auto* obstacle = collider->Get<Obstacle>();
               obstaclesToo && obstacle && !IsEdge(obstacle)) {
      SmashObstacle(obstacle);
    } else {
      continue;
    }
    PayCoins(coins, collider->transform()->position());
  }
}

}  // namespace game
