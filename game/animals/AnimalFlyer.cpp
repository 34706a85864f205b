#include "game/animals/AnimalFlyer.h"

#include <algorithm>
#include <cmath>

#include "engine/animation/Animator.h"
#include "engine/core/Clock.h"
#include "engine/core/Random.h"
#include "engine/scene/SceneObject.h"
#include "game/core/Helper2D.h"
#include "game/core/sound/AudioGlobal.h"
#include "game/course/LevelSpawner.h"
#include "game/run/GM.h"
#include "game/run/Player.h"
#include "game/run/UpgradeManager.h"
#include "game/run/kinds/AnimalVariantMetaBase.h"

namespace game {

FIELDS(AnimalFlyer, startFlyState, startHeight, cruiseHeight, riddenHeight, leavingAscentSpeed,
       targetDistance, distanceStartBehind, waitDuration, regularSwoop, bottomTimeRegular,
       oscilateMax, oscilateAccel, oscilateAccelUpgrade, heightMultiplierMinimum,
       heightMultiplierDecayRate, heightMultiplierDecayRateUpgrade)

void AnimalFlyer::Init(Vec3 startPos, float rotation) {
  const bool underRider = isSpawningAndRidden;
  flyingState = startFlyState;
  if (model) Helper2D::SetLocalEulerX(model.get(), 0);
  Animal::Init(startPos, rotation);
  if (startFlyState != FlyingState::idle || underRider) {
    Helper2D::SetPosY(transform(), startHeight);
    if (anim && GM::Instance()->gameState == GameState::Game) anim->SetTrigger("isFlapping");
  }
  currentHeight = previousHeight = transform()->position().y;
  crashFallSpeed = oscilateT = oscilateSpeed = waitTimer = 0;
  heightMultiplier = 1;
  if (anim && startFlyState != FlyingState::running) anim->SetBool("isIdle", true);
}

void AnimalFlyer::SpawnerPostInit() {
  if (startFlyState != FlyingState::idle && startFlyState != FlyingState::running)
    Helper2D::SetPosZ(transform(),
                      Player::Instance()->transform()->position().z - distanceStartBehind);
  Animal::SpawnerPostInit();
}

void AnimalFlyer::Ride(bool startingAnimal) {
  currentAngle = 0;
  Animal::Ride(startingAnimal);
  if (startingAnimal && anim) anim->SetBool("isIdle", false);
  Helper2D::SetEulerY(transform(), 0);
  flyingState = FlyingState::running;
}

void AnimalFlyer::LeaveAnimal(bool crashed, bool playCrashAnim) {
  Animal::LeaveAnimal(crashed, playCrashAnim);
  flyingState = FlyingState::leaving;
  galvorningSpeedModifier = 0.8f;
  if (const auto& rider = Player::Instance()->offset)
    Helper2D::SetLocalEulerX(rider->transform(), 0);
  if (model) Helper2D::SetLocalEulerX(model.get(), 0);
}

void AnimalFlyer::ObstacleOnSmashed() {
  if (state == AnimalState::ridden) return;
  state = AnimalState::running;
  flyingState = FlyingState::leaving;
}

// ---- frame by frame

void AnimalFlyer::OnUpdate() {
  if (state == AnimalState::crashed)
    FallDown();
  else if (state == AnimalState::ridden && angerStage == 3)
    Swoop();
  else if (state == AnimalState::ridden)
    currentHeight = Lerp(currentHeight, riddenHeight, Clock::dt() * 60 * 0.02f);
  else if (state != AnimalState::falling)
    FlyFree();

  Animal::OnUpdate();
  if (state == AnimalState::running) KeepOffBanks();

  if (state != AnimalState::crashed && GM::Instance()->gameState == GameState::Game) Pitch();
  if (Player::Instance()->state != PlayerState::waitingForStart && state != AnimalState::falling)
    Helper2D::SetPosY(transform(), currentHeight);
  if (anim) anim->SetFloat("runAnimScale", AnimSpeedModifier());

  constexpr float kOutOfSight = 50;  // one that keeps up with the rider would stay for ever
  if (state == AnimalState::running && currentHeight > kOutOfSight && !IsSteed()) RecycleAnimal();
}

void AnimalFlyer::FallDown() {
  constexpr float kOnGround = 0.25f, kDeepest = -30;
  const auto* below = shadowTarget ? shadowTarget.get() : transform();
  const bool ground = Player::Instance()->IsGroundAtLocation(below->position());
  if (currentHeight > kOnGround || !ground) {
    crashFallSpeed += (ground ? 1 : 1.5f) * Clock::dt() * 60;
    currentHeight -= crashFallSpeed * Clock::dt();
  }
  currentHeight = std::max(currentHeight, ground ? kOnGround : kDeepest);
}

// It looks where it rises or sinks to, and takes its rider along.
void AnimalFlyer::Pitch() {
  if (Clock::dt() > 0) {
    const float rise = (currentHeight - previousHeight) / Clock::dt();
    const float pitch = -std::atan2(rise, speed) * kRadToDeg;
    if (model) Helper2D::SetLocalEulerX(model.get(), pitch);
    const auto player = Player::Instance();
    if (state == AnimalState::ridden && player->state != PlayerState::waitingForStart &&
        player->offset)
      Helper2D::SetLocalEulerX(player->offset->transform(), pitch);
  }
  previousHeight = currentHeight;
}

// ---- free

void AnimalFlyer::FlyFree() {
  const auto player = Player::Instance();
  const float distance =
      player->transform()->position().z + targetDistance - transform()->position().z;
  switch (flyingState) {
    case FlyingState::entering:
      CatchUp(distance);
      break;
    case FlyingState::waiting: {
      const float far = targetDistance * (player->state == PlayerState::flying ? 4 : 1);
      galvorningSpeedModifier = Clamp(Helper2D::Map(distance, far, 0, 4, 1), 1.0f, 4.0f);
      waitTimer += Clock::dt();
      if (waitTimer <= waitDuration) break;
      flyingState = FlyingState::leaving;
      if (anim) anim->SetTrigger("isFlapping");
      break;
    }
    case FlyingState::leaving: {
      currentHeight = HeightAway(currentHeight, leavingAscentSpeed * Clock::dt());
      // One ahead of him, or above, stays there until it is out of sight.
      constexpr float kAhead = 5, kAbove = -8, kFaster = 1.4f;  // metres; times his speed
      const float ahead = targetDistance - distance;
      const float own = GetInitialGalvorneVector().y;
      if (ahead > (currentHeight < kEyes ? kAhead : kAbove) && player->steed && own > 0)
        galvorningSpeedModifier =
            std::max(galvorningSpeedModifier,
                     kFaster * std::max(player->steed->speed, player->averageSpeed) / own);
      if (anim) anim->SetBool("isIdle", false);
      break;
    }
    case FlyingState::idle:
      galvorningSpeedModifier = 0;
      break;
    case FlyingState::running:
      break;
  }
}

// Where the way narrows it flies along the bank, not into it.
void AnimalFlyer::KeepOffBanks() {
  constexpr float kBanks = 6, kFarIn = 4;    // metres
  constexpr float kSees = 0.4f, kAside = 8;  // seconds, metres a second
  const Vec3 at = transform()->position();
  const PathState way = LevelSpawner::Instance()->GetPathStateAt(at.z + speed * kSees);
  if (!way.isValid || !boxCollider || currentHeight > kBanks) return;
  const float wing = boxCollider->GetSize().x / 2;
  const float x = std::max(std::min(at.x, way.rightWallX - wing), way.leftWallX + wing);
  if (std::fabs(at.x - x) < kFarIn)
    Helper2D::SetPosX(transform(), MoveTowards(at.x, x, kAside * Clock::dt()));
}

// Who comes from behind passes beside the rider, where there is room, and never hides him.
Vec3 AnimalFlyer::GetInitialGalvorneVector() {
  constexpr float kBeside = 5, kWings = 1, kAhead = 20;  // metres
  constexpr float kSteers = 2;                           // metres a second, for each metre
  const Vec3 straight = Animal::GetInitialGalvorneVector();
  const auto player = Player::Instance();
  const Vec3 here = transform()->position(), rider = player->transform()->position();
  // Who jumps may want to land on it.
  const float passed = player->state == PlayerState::flying ? -2 : 3;
  if ((flyingState != FlyingState::entering && flyingState != FlyingState::waiting) ||
      here.z > rider.z + passed)
    return straight;
  float aside = here.x < rider.x ? -kBeside : kBeside;
  const PathState way = LevelSpawner::Instance()->GetPathStateAt(rider.z + kAhead);
  if (way.isValid &&
      (rider.x + aside < way.leftWallX + kWings || rider.x + aside > way.rightWallX - kWings))
    aside = -aside;
  const float missing = rider.x + aside - here.x;
  return missing * aside > 0 ? Vec3(missing * kSteers, straight.y, 1) : straight;
}

void AnimalFlyer::CatchUp(float distance) {
  constexpr float kThere = 6;  // metres
  const auto player = Player::Instance();
  if (distance > kThere) {
    if (player->state == PlayerState::flying)
      galvorningSpeedModifier = 0.8f;
    else
      galvorningSpeedModifier =
          Clamp(Helper2D::Map(distance, targetDistance, 0, 4, 1.2f), 1.2f, 4.0f);
    currentHeight = Lerp(startHeight, cruiseHeight, 1 - distance / distanceStartBehind);
  } else {
    flyingState = FlyingState::waiting;
    if (anim) anim->SetTrigger("isReset");
  }
  galvorningSpeedModifier *= player->speedScale();
  if (anim) anim->SetBool("isIdle", false);
}

// ---- swooping

bool AnimalFlyer::IsOwl() const {
  return animalVariantMeta->genusName() == GenusName::owl || animalVariantMeta->id == "owlVIP0";
}

void AnimalFlyer::Swoop() {
  const float dt = Clock::dt();
  const auto player = Player::Instance();
  const bool upgraded = Stat(UpgradeKeys::special) > 0;
  const float companion = UpgradeManager::Instance()
                              ->GetCompanionUpgrade(UpgradeKeys::babySwoopPeriodMultiplier)
                              .Value();
  const float step = oscilateSpeed * dt;
  const bool isFirst = oscilateSpeed == 0;
  oscilateT += step;
  const bool isNext = oscilateT > 1;
  if (isNext) {
    hasSwooped = false;
    oscilateT -= 1;
    if (anim) anim->SetTrigger("isBucking");
  }
  // Also the first swoop, which few stay on to the end. Owls are paid for what they hit.
  if ((isFirst || isNext) && !IsOwl() && animalVariantMeta->genusName() != GenusName::phoenix &&
      Random::Range(0, 10) > 4)
    PayCoins(VipStat(UpgradeKeys::specialCoins), player->transform()->position());
  if (oscilateT > 0.33f && !hasSwooped) {
    AudioGlobal::AnimalSwoop(object());
    hasSwooped = true;
  }
  if (oscilateT > bottomTimeRegular && oscilateT - step <= bottomTimeRegular &&
      !CheckAndStartFall() && anim)
    anim->SetTrigger("isGoingWild");
  currentHeight = riddenHeight * regularSwoop.Evaluate(oscilateT) * heightMultiplier + 0.5f;
  if (oscilateSpeed < oscilateMax * companion)
    oscilateSpeed += (upgraded ? oscilateAccelUpgrade : oscilateAccel) * dt * companion;
  if (heightMultiplier > heightMultiplierMinimum)
    heightMultiplier -=
        (upgraded ? heightMultiplierDecayRateUpgrade : heightMultiplierDecayRate) * dt;
}

void AnimalFlyer::SmashAnimal(Animal* otherAnimal, bool wasSmashedByPlayer) {
  if (IsOwl())
    PayCoins(VipStat(UpgradeKeys::specialCoins), transform()->position() + Vec3(0, 1, 0));
  Animal::SmashAnimal(otherAnimal, wasSmashedByPlayer);
}

// Only the ground that it touches can give way; it flies over edges.
void AnimalFlyer::StartFall(bool isLeftSide, bool fromCollision, bool isFrontEdge) {
  if (!fromCollision) Animal::StartFall(isLeftSide, false, isFrontEdge);
}

}  // namespace game
