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
  const Quat rest{1, 0, 0, 0};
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
  if (!runs) {
    // On screens and in the zoo it also turns where it stands: its necks would leave the body.
    constexpr float kFree = 20, kReach = 0.1f;  // degrees, metres
    transform()->SetLocalRotation(RotateTowards(rest, transform()->localRotation(), kFree));
    transform()->SetLocalPosition(
        MoveTowards(startLocalPosition, transform()->localPosition(), kReach));
  } else if (crashed) {
    const float pull = 3 * Clock::dt();
    transform()->SetLocalRotation(Slerp(transform()->localRotation(), rest, pull));
    transform()->SetLocalPosition(Lerp(transform()->localPosition(), startLocalPosition, pull));
  }
  previousPosition = transform()->position();
}

}  // namespace game
