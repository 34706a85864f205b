/*
 * Fetches the triangle tree of a mesh for the exact tests, and gives the box around it as the
 * collider's volume.
 */
#include "engine/physics/MeshCollider.h"

#include <glm/geometric.hpp>

#include "engine/draw/ShapeData.h"
#include "engine/physics/TriangleTree.h"
#include "engine/scene/Transform.h"

namespace engine {

FIELDS(MeshCollider, mesh)

void MeshCollider::OnEnable() {
  tree_ = TriangleTree::Of(mesh);
  Collider::OnEnable();
}

void MeshCollider::SetMesh(MeshRef m) {
  const bool same = m == mesh;
  mesh = std::move(m);
  // `same` tells a mesh that was set again from a new one; it had to be compared before the move.
  tree_ = TriangleTree::Of(mesh, same);
  Resized();
}

Convex MeshCollider::Shape() const {
  const Mat4& place = transform()->localToWorld();
  const Bounds b = tree_ ? tree_->bounds() : mesh ? mesh->bounds : Bounds{};
  return Convex::Box(
      Vec3(place * Vec4(b.center, 1)),
      {Vec3(place[0]) * b.extents.x, Vec3(place[1]) * b.extents.y, Vec3(place[2]) * b.extents.z});
}

}  // namespace engine
