#include "game/airships/PunterCarriage.h"

#include <array>
#include <cmath>

#include "engine/core/Clock.h"
#include "engine/core/Random.h"
#include "engine/scene/Transform.h"
#include "game/airships/VisitorPathNode.h"

namespace game {

FIELDS(PunterCarriage, speed, laneOffsetValue, updateTimerMax)

Vec3 PunterCarriage::GetDirectionVector(int direction) {
  static constexpr std::array<Vec3, 4> kVectors{Vec3{0, 0, 1}, {1, 0, 0}, {0, 0, -1}, {-1, 0, 0}};
  return kVectors[static_cast<size_t>((direction % 4 + 4) % 4)];
}

void PunterCarriage::Init(int target, Vec3 position,
                          const std::vector<Ref<VisitorPathNode>>* pList) {
  currentTarget = target;
  myPathList = pList;
  transform()->SetPosition(position);
  ChangeTarget();
  updateTimer = Random::Range(0.0f, updateTimerMax);
}

Vec3 PunterCarriage::Corner(int index) const {
  return myPathList->at(static_cast<size_t>(index))->transform()->position();
}

// Carriages that come the other way have a side of their own.
void PunterCarriage::ChangeTarget() {
  prevTarget = currentTarget;
  currentTarget = (currentTarget + 1) % static_cast<int>(myPathList->size());
  const Vec3 from = Corner(prevTarget), to = Corner(currentTarget);
  Vec3 place = transform()->position();
  if (std::abs(to.x - from.x) > std::abs(to.z - from.z)) {
    const bool east = to.x > from.x;
    currentDirection = east ? Direction::east : Direction::west;
    place.z = from.z + (east ? 4 : -4) * laneOffsetValue;
  } else {
    const bool north = to.z > from.z;
    currentDirection = north ? Direction::north : Direction::south;
    place.x = from.x + (north ? -1 : 1) * laneOffsetValue;
  }
  transform()->SetPosition(place);
}

bool PunterCarriage::HasArrived(Vec3 place) const {
  const Vec3 target = Corner(currentTarget);
  switch (currentDirection) {
    case Direction::north:
      return place.z >= target.z - laneOffsetValue;
    case Direction::east:
      return place.x >= target.x - 4 * laneOffsetValue;
    case Direction::south:
      return place.z <= target.z + laneOffsetValue;
    case Direction::west:
      return place.x <= target.x + 4 * laneOffsetValue;
  }
  return false;
}

void PunterCarriage::OnUpdate() {
  if (updateTimer > 0) {
    updateTimer -= Clock::dt();
    return;
  }
  if (!myPathList || myPathList->empty()) return;
  const Vec3 place =
      transform()->position() +
      GetDirectionVector(static_cast<int>(currentDirection)) * speed * updateTimerMax;
  transform()->SetPosition(place);
  if (HasArrived(place)) ChangeTarget();
  while (updateTimer <= 0) updateTimer += updateTimerMax;
}

}  // namespace game
