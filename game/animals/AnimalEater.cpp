#include "game/animals/AnimalEater.h"

#include <algorithm>

#include "engine/animation/Animator.h"
#include "engine/core/Clock.h"
#include "engine/physics/Collider.h"

namespace game {

FIELDS(AnimalEater, attackAnimator, eatCollider, eatTimerBonus, eatTimerBonusDecay,
       eatTimerBonusDecayMax, eatCooldown, speedDropOffCurve)

void AnimalEater::Init(Vec3 startPos, float rotation) {
  Animal::Init(startPos, rotation);
  eatTimerBonusDecayTotal = 0;
  if (eatCollider) eatCollider->SetEnabled(false);  // its rider may have fallen with it
}

void AnimalEater::Ride(bool startingAnimal) {
  eatTimer = 0;
  if (eatCollider) eatCollider->SetEnabled(true);
  Animal::Ride(startingAnimal);
}

void AnimalEater::LeaveAnimal(bool crashed, bool playCrashAnim) {
  if (eatCollider) eatCollider->SetEnabled(false);
  Animal::LeaveAnimal(crashed, playCrashAnim);
}

void AnimalEater::OnUpdate() {
  if (state == AnimalState::ridden) {
    if (eatTimer > 0) eatTimer -= Clock::dt();
    if (eatTimer <= 0 && eatCollider) eatCollider->SetEnabled(true);
  }
  Animal::OnUpdate();
}

float AnimalEater::GetRunSpeedBeforeModifiers() {
  return Animal::GetRunSpeedBeforeModifiers() * speedDropOffCurve.Evaluate(PatienceLeft());
}

void AnimalEater::Turn(float input) {
  if (eatTimer <= 0) Animal::Turn(input);
}

void AnimalEater::MoveAnimal(float newSpeed) {
  if (angerStage < 2) Animal::MoveAnimal(newSpeed);
}

float AnimalEater::MealBonus(float rideLength) const {
  return eatTimerBonus + rideLength / 10 - eatTimerBonusDecayTotal;
}

void AnimalEater::Bite(Vec3 food, float lerpValue, float rideLength) {
  const Vec3 here = transform()->position();
  transform()->SetPosition(Lerp(here, {food.x, here.y, food.z}, lerpValue));
  eatTimerBonusDecayTotal =
      std::min(eatTimerBonusDecayTotal + eatTimerBonusDecay, eatTimerBonusDecayMax + rideLength);
  if (anim) anim->SetTrigger("attack");
  if (attackAnimator) attackAnimator->SetTrigger("attack");
  Bark(25);
}

void AnimalEater::Chew() {
  if (eatCollider) eatCollider->SetEnabled(false);
  eatTimer = eatCooldown;
}

}  // namespace game
