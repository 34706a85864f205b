/*
 * Works out a capsule's solid in the world from its fields and its object's transform, and reports
 * a new size to Physics.
 */
#include "engine/physics/CapsuleCollider.h"

#include <glm/geometric.hpp>

#include "engine/scene/Transform.h"

namespace engine {

FIELDS(CapsuleCollider, center, radius, height)

void CapsuleCollider::SetRadius(float r) {
  radius = r;
  Resized();
}
void CapsuleCollider::SetHeight(float h) {
  height = h;
  Resized();
}

Convex CapsuleCollider::Shape() const {
  const Mat4& place = transform()->localToWorld();
  const Vec3 line(place[1]);
  const float scale = length(line),
              r = std::abs(radius) * std::max(length(Vec3(place[2])), length(Vec3(place[0])));
  // Height 2 and radius 0.5 at scale 1 leave 0.5; a radius above half the height leaves 0, a ball.
  const float half = std::max(0.0f, std::abs(height) * 0.5f * scale - r);
  return Convex::Capsule(Vec3(place * Vec4(center, 1)), NormalizeSafe(line) * half, r);
}

}  // namespace engine
