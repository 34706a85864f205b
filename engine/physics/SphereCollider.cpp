#include "engine/physics/SphereCollider.h"

#include <glm/geometric.hpp>

#include "engine/scene/Transform.h"

namespace engine {

FIELDS(SphereCollider, center, radius)

void SphereCollider::SetRadius(float r) {
  radius = r;
  Resized();
}

Convex SphereCollider::Shape() const {
  const Mat4& place = transform()->localToWorld();
  const float scale =
      std::max({length(Vec3(place[0])), length(Vec3(place[1])), length(Vec3(place[2]))});
  return Convex::Ball(Vec3(place * Vec4(center, 1)), std::abs(radius) * scale);
}

}  // namespace engine
