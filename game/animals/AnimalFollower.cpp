#include "game/animals/AnimalFollower.h"

#include "engine/scene/Transform.h"

namespace game {

FIELDS(AnimalFollower, followDistance)

void AnimalFollower::OnStart() {
  previousPosition = transform()->position();
  Init();
}
void AnimalFollower::Follow(Transform* seat) {
  target = seat;
  previousPosition = seat->position() - Vec3(0, 0, followDistance);
  transform()->SetPosition(previousPosition);
}
void AnimalFollower::UpdatePosition() {
  if (!target) return;
  // Undoes what the parent's movement did to it.
  transform()->SetPosition(previousPosition);
  const Vec3 way = NormalizeSafe(target->position() - previousPosition);
  transform()->SetPosition(target->position() - way * followDistance);
  if (way != Vec3(0)) transform()->SetRotation(LookRotation(way));
  previousPosition = transform()->position();
}

}  // namespace game
