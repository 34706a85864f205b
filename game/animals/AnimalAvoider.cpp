#include "game/animals/AnimalAvoider.h"

#include "engine/core/Clock.h"
#include "game/animals/GalvorneAI.h"

namespace game {

FIELDS(AnimalAvoider)

void AnimalAvoider::Init(Vec3 startPos, float rotation) {
  Animal::Init(startPos, rotation);
  dodgeAngle = 0;
}

void AnimalAvoider::Ride(bool startingAnimal) {
  Animal::Ride(startingAnimal);
  dodgeAngle = 0;
}

void AnimalAvoider::OnUpdate() {
  Animal::OnUpdate();
  if (state != AnimalState::ridden || !galvorneAI) return;
  const Vec3 v = currentTargetVelocityFromAI = galvorneAI->CalculateTargetVector();
  dodgeAngle =
      MoveTowards(dodgeAngle, std::atan2(v.x, v.y) * kRadToDeg, Clock::dt() * (v.z + 1) * 100);
}

void AnimalAvoider::CalculateCurrentAngle() {
  Animal::CalculateCurrentAngle();
  currentAngle += dodgeAngle;
}

}  // namespace game
