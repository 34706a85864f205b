#include "game/animals/AnimalRoller.h"

#include "engine/core/Clock.h"
#include "game/core/sound/AudioGlobal.h"
#include "game/course/Obstacle.h"

namespace game {

FIELDS(AnimalRoller, zoomingInitialTurningMultiplier, zoomingMaxTurningMultiplier,
       zoomingMaxTurningMultiplierUpgraded, zoomingTurningMultiplierRate,
       zoomingTurningMultiplierRateUpgraded, dontCrashSmashStrength)

void AnimalRoller::OnCreate() {
  defaultSmashStrength = smashStrength;
  AnimalZoomer::OnCreate();
}

void AnimalRoller::StandUp() {
  rollerState = RollerState::idle;
  zoomingTurningMultiplier = zoomingInitialTurningMultiplier;
}

void AnimalRoller::Init(Vec3 startPos, float rotation) {
  StandUp();
  AnimalZoomer::Init(startPos, rotation);
}

void AnimalRoller::Ride(bool startingAnimal) {
  StandUp();
  smashAnimals = false;
  smashStrength = defaultSmashStrength;
  AnimalZoomer::Ride(startingAnimal);
}

void AnimalRoller::LeaveAnimal(bool crashed, bool playCrashAnim) {
  AnimalZoomer::LeaveAnimal(crashed, playCrashAnim);
  if (rollerState == RollerState::sliding) AudioGlobal::StopRolling();
}

void AnimalRoller::StartFall(bool isLeftSide, bool fromCollision, bool isFrontEdge) {
  if (rollerState == RollerState::sliding) AudioGlobal::StopRolling();
  AnimalZoomer::StartFall(isLeftSide, fromCollision, isFrontEdge);
}

void AnimalRoller::GetAngry() {
  rollerState = RollerState::sliding;
  AudioGlobal::StartRolling();
  AudioGlobal::EmitSpecialStop(this);
  if (VipStat(UpgradeKeys::special) > 0) {
    smashAnimals = true;
    smashStrength = dontCrashSmashStrength;
  }
  AnimalZoomer::GetAngry();
}

void AnimalRoller::TurnOrBuck() {
  if (rollerState == RollerState::sliding && !(angerStage > 2 && buckWhenAngry)) {
    const bool upgraded = VipStat(UpgradeKeys::vaultFallMultiplier) > 0;
    zoomingTurningMultiplier = MoveTowards(
        zoomingTurningMultiplier,
        upgraded ? zoomingMaxTurningMultiplierUpgraded : zoomingMaxTurningMultiplier,
        (upgraded ? zoomingTurningMultiplierRateUpgraded : zoomingTurningMultiplierRate) *
            Clock::dt());
    currentAngle *= zoomingTurningMultiplier;
  }
  AnimalZoomer::TurnOrBuck();
}

// ---- with its special ability

void AnimalRoller::SmashAnimal(Animal* otherAnimal, bool wasSmashedByPlayer) {
  AnimalZoomer::SmashAnimal(otherAnimal, wasSmashedByPlayer);
  if (angerStage > 2 && VipStat(UpgradeKeys::special) > 0) ThrownOff();
}

void AnimalRoller::SmashObstacle(Obstacle* obstacle) {
  AnimalZoomer::SmashObstacle(obstacle);
  if (obstacle->smashStrength > defaultSmashStrength && angerStage > 2 &&
      VipStat(UpgradeKeys::special) > 0)
    ThrownOff();
}

void AnimalRoller::ThrownOff() {
  AudioGlobal::StopRolling();
  FlingRiderClear(false);
}

}  // namespace game
