#include "game/animals/AnimalSemipermanentBucker.h"

#include "engine/animation/Animator.h"
#include "engine/core/Clock.h"

namespace game {

FIELDS(AnimalSemipermanentBucker, springerSprintLength, springerRunSpeedModifier)

void AnimalSemipermanentBucker::StartSprinting() {
  springerState = SpringerState::running;
  springerSprintCounter = 0;
}

void AnimalSemipermanentBucker::Init(Vec3 startPos, float rotation) {
  StartSprinting();
  AnimalPermanentBucker::Init(startPos, rotation);
  buckBuildUpCount = kNoBuildUp;
}

void AnimalSemipermanentBucker::Ride(bool startingAnimal) {
  StartSprinting();
  AnimalPermanentBucker::Ride(startingAnimal);
  buckBuildUpCount = kNoBuildUp;
}

void AnimalSemipermanentBucker::TurnOrBuck() {
  if ((buckWhenAngry && springerState == SpringerState::bucking) || angerStage > 2) {
    if (Stat(UpgradeKeys::special) > 0 && buckSize > 0)
      SteerInAir((angerStage < 3 ? 0.2f : 0.133f) * angryBuckTimer / buckSize);
    BuckFunction();
    return;
  }
  if (isInIce) IceTurning();
  springerSprintCounter += Clock::dt();
  if (springerSprintCounter > springerSprintLength) {
    springerState = SpringerState::bucking;
    angryBuckTimer = NextBuckSize();
    if (anim) anim->SetTrigger("forceRidden");
  }
  BaseTurning();
}

void AnimalSemipermanentBucker::BuckFunction() {
  if (angerStage < 3 && springerState == SpringerState::bucking && IsLastHopOver()) {
    StartSprinting();
    if (anim) anim->SetTrigger("forceSprint");
  }
  AnimalPermanentBucker::BuckFunction();
}

float AnimalSemipermanentBucker::GetRunSpeedBeforeModifiers() {
  const bool bucks = angerStage == 3 || springerState == SpringerState::bucking;
  return RunSpeed(bucks ? angryRunSpeedModifier : springerRunSpeedModifier);
}

}  // namespace game
