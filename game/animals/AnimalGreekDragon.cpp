#include "game/animals/AnimalGreekDragon.h"

#include "engine/core/Clock.h"
#include "game/core/Helper2D.h"

namespace game {

FIELDS(AnimalGreekDragon, head, tail)

void AnimalGreekDragon::Init(Vec3 startPos, float rotation) {
  bend_ = 0;
  AnimalLeaper::Init(startPos, rotation);
}

void AnimalGreekDragon::Follow(float heading, float rate) {
  const float target = currentAngle;
  currentAngle = LerpAngle(heading, target, rate * Clock::dt());
  bend_ = target - currentAngle;
}

// It steers in its crouch, too.
void AnimalGreekDragon::CalculateCurrentAngle() {
  const float heading = currentAngle;
  Animal::CalculateCurrentAngle();
  Follow(heading, 8);
}

void AnimalGreekDragon::GalvorneBehaviour() {
  if (state == AnimalState::idle || !galvorneAI) return;
  const float heading = currentAngle;
  AnimalLeaper::GalvorneBehaviour();
  Follow(heading, 16);
  Helper2D::SetLocalEulerY(transform(), currentAngle);
}

// On top of its movements, which have just set both joints.
void AnimalGreekDragon::OnLateUpdate() {
  AnimalLeaper::OnLateUpdate();
  const auto turn = [](const Ref<Transform>& joint, float degrees) {
    if (joint) joint->SetLocalRotation(AngleAxis(degrees, {0, 1, 0}) * joint->localRotation());
  };
  turn(head, bend_);
  turn(tail, -bend_);
}

}  // namespace game
