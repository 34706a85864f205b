#include "game/run/GyroOffset.h"

#include <cmath>

#include "engine/app/Input.h"
#include "engine/scene/Transform.h"

namespace game {

FIELDS(GyroOffset, active, flip, mouse, tiltMaximum)

void GyroOffset::Tilt() {
  if (!active) return;
  const Vec2 turn = mouse ? Input::pointerPosition() : Vec2(Input::attitude());
  const float a = (flip ? turn.x : turn.y) * kDegToRad, b = (flip ? turn.y : turn.x) * kDegToRad;
  transform()->SetLocalEulerAngles({tiltMaximum * std::sin(a), 0, tiltMaximum * std::sin(b)});
}

}  // namespace game
