/*
 * Gives the physics a box in world space, worked out from the transform at each call.
 */
#include "engine/physics/BoxCollider.h"

#include "engine/scene/Transform.h"

namespace engine {

FIELDS(BoxCollider, center, size)

void BoxCollider::SetSize(Vec3 s) {
  size = s;
  Resized();
}

Convex BoxCollider::Shape() const {
  const Mat4& place = transform()->localToWorld();
  const Vec3 half = size * 0.5f;
  // The matrix columns carry turn and scale, so multiplying them by the half sizes gives the box's
  // half edges.
  return Convex::Box(Vec3(place * Vec4(center, 1)),
                     {Vec3(place[0]) * half.x, Vec3(place[1]) * half.y, Vec3(place[2]) * half.z});
}

}  // namespace engine
