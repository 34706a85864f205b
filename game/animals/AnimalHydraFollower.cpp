#include "game/animals/AnimalHydraFollower.h"

#include <glm/geometric.hpp>

#include "engine/core/Clock.h"
#include "engine/scene/SceneObject.h"
#include "game/animals/Animal.h"

namespace game {

FIELDS(AnimalHydraFollower, target, followDistance, animal)

void AnimalHydraFollower::OnEnable() { previousPosition = transform()->position(); }

void AnimalHydraFollower::OnStart() {
  previousPosition = transform()->position();
  startLocalPosition = transform()->localPosition();
}

void AnimalHydraFollower::OnUpdate() {
  const bool runs = animal->enabled();
  const bool crashed = animal->state == AnimalState::crashed;
  if (!runs || !crashed) {
    const Vec3 to = target->transform()->position();
    const Vec3 way = to - previousPosition;
    transform()->SetPosition(previousPosition);
    if (way != Vec3(0)) {
      transform()->SetPosition(to - glm::normalize(way) * followDistance);
      transform()->SetRotation(LookRotation(way));
    }
  }

  // On screens, where it only stands there, it stays near its rest.
  constexpr float kFree = 20, kReach = 3.3f;  // degrees, metres
  const Quat rest{1, 0, 0, 0};
  const float pull = 3 * Clock::dt();
  if (runs ? crashed : AngleBetween(transform()->localRotation(), rest) > kFree)
    transform()->SetLocalRotation(Slerp(transform()->localRotation(), rest, pull));
  if (runs ? crashed : glm::distance(transform()->localPosition(), startLocalPosition) > kReach)
    transform()->SetLocalPosition(Lerp(transform()->localPosition(), startLocalPosition, pull));
  previousPosition = transform()->position();
}

}  // namespace game
