#include "game/animals/AnimalSpringer.h"

#include "engine/animation/Animator.h"
#include "engine/core/Clock.h"

namespace game {

FIELDS(AnimalSpringer, springerSprintLength, springerBuckSpeedModifier)

void AnimalSpringer::Init(Vec3 startPos, float rotation) {
  springerState = SpringerState::bucking;
  springerSprintCounter = 0;
  Animal::Init(startPos, rotation);
  buckBuildUpCount = kNoBuildUp;
}

void AnimalSpringer::TurnOrBuck() {
  if (angerStage == 3 && buckWhenAngry && springerState == SpringerState::bucking) {
    BuckFunction();
    return;
  }
  if (isInIce) IceTurning();
  if (angerStage == 3) {
    springerSprintCounter += Clock::dt();
    if (springerSprintCounter > springerSprintLength) {
      springerState = SpringerState::bucking;
      angryBuckTimer = 0;
    }
  }
  BaseTurning();
}

void AnimalSpringer::BuckFunction() {
  if (springerState == SpringerState::bucking && IsLastHopOver()) {
    springerState = SpringerState::running;
    springerSprintCounter = 0;
    if (anim) {
      anim->ResetTrigger("isBucking");
      anim->SetTrigger("isSprinting");
    }
  }
  Animal::BuckFunction();
}

float AnimalSpringer::GetRunSpeedBeforeModifiers() {
  if (angerStage < 3) return RunSpeed(0);
  return RunSpeed(springerState == SpringerState::bucking ? springerBuckSpeedModifier
                                                          : angryRunSpeedModifier);
}

}  // namespace game
