#include "game/animals/AnimalBrontosaurus.h"

#include "engine/core/Clock.h"
#include "game/core/Helper2D.h"

namespace game {

FIELDS(AnimalBrontosaurus, head, tail)

void AnimalBrontosaurus::Init(Vec3 startPos, float rotation) {
  Follow(0, 0, 0);
  AnimalThrower::Init(startPos, rotation);
}

void AnimalBrontosaurus::Follow(float heading, float target, float rate) {
  currentAngle = LerpAngle(heading, target, rate * Clock::dt());
  if (head) Helper2D::SetLocalEulerY(head.get(), target - currentAngle);
  if (tail) Helper2D::SetLocalEulerY(tail.get(), currentAngle - target);
}

void AnimalBrontosaurus::CalculateCurrentAngle() {
  const float heading = currentAngle;
  AnimalThrower::CalculateCurrentAngle();
  Follow(heading, currentAngle, 8);
}

void AnimalBrontosaurus::GalvorneBehaviour() {
  if (state == AnimalState::idle) return;
  const float heading = currentAngle;
  AnimalThrower::GalvorneBehaviour();
  Follow(heading, currentAngle, 16);
  Helper2D::SetLocalEulerY(transform(), currentAngle);
}

void AnimalBrontosaurus::SmashObstacle(Obstacle* obstacle) {
  AnimalThrower::SmashObstacle(obstacle);
  PayForObstacle(obstacle, Stat(UpgradeKeys::specialCoins));
}

}  // namespace game
