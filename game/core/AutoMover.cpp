#include "game/core/AutoMover.h"

#include "engine/scene/Transform.h"
#include "game/core/Auto.h"

namespace game {

FIELDS(AutoMover, moveType, duration, offset, fromPosition, toPosition, fromRotation, toRotation,
       fromScale, toScale)

void AutoMover::OnStart() {
  const Vec3 position = transform()->localPosition();
  const Quat rotation = transform()->localRotation();
  if (fromPosition != toPosition)
    StartRoutine(
        Move(position + fromPosition, position + toPosition, &Transform::SetLocalPosition));
  if (fromRotation != toRotation)
    StartRoutine(Move(rotation * FromEuler(fromRotation), rotation * FromEuler(toRotation),
                      &Transform::SetLocalRotation));
  if (fromScale != toScale) StartRoutine(Move<Vec3>(fromScale, toScale, &Transform::SetLocalScale));
}

template <class T>
Routine AutoMover::Move(T from, T to, void (Transform::*set)(T)) {
  const bool wave = moveType == AutoMoveType::Wave;
  for (;;) {
    (transform()->*set)(wave ? Auto::Wave(duration, from, to, offset)
                             : Auto::Loop(duration, from, to, offset));
    co_await NextFrame();
  }
}

}  // namespace game
