#include "engine/draw/MeshRenderer.h"

#include <glm/geometric.hpp>

#include "engine/draw/Camera.h"
#include "engine/draw/ShapeData.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"

namespace engine {

FIELDS(MeshRenderer, mesh, castShadows, receiveShadows)

Mesh* MeshRenderer::MeshFor(const Camera& camera) const {
  constexpr float kSeen = 0.003f;  // of half the view's height: two pixels of a phone
  if (simpler.empty() || !camera.object() || camera.orthographic) return mesh.get();
  const Bounds b = worldBounds();
  const Vec3 away = glm::abs(b.center - camera.transform()->position()) - b.extents;
  const float seen =
      kSeen * glm::length(glm::max(away, 0.0f)) * std::tan(camera.fieldOfView * kDegToRad / 2);
  Mesh* found = mesh.get();
  for (const Simpler& s : simpler)
    if (s.missed < seen) found = s.mesh.get();
  return found;
}

void MeshRenderer::Collect(DrawList& list, Camera& camera) {
  if (!mesh) return;
  DrawItem item;
  item.mesh = MeshFor(camera);
  item.values = values_.empty() ? nullptr : &values_;
  item.place = transform()->localToWorld();
  item.castsShadow = castShadows && !shade;
  item.receivesShadow = receiveShadows;
  const auto add = [&] {
    for (size_t i = 0; i < item.mesh->parts.size(); ++i) {
      const MaterialRef& m =
          materials.empty() ? Material::Plain() : materials[std::min(i, materials.size() - 1)];
      item.part = static_cast<int>(i);
      item.material = m ? m.get() : Material::Plain().get();
      list.Add(item);
    }
  };
  add();
  if (!castShadows || !shade) return;
  item.mesh = shade.get();
  item.castsShadow = item.onlyShadow = true;
  add();
}

Bounds MeshRenderer::worldBounds() const {
  return mesh ? Placed(mesh->bounds, transform()->localToWorld()) : Bounds{};
}

Bounds Placed(const Bounds& b, const Mat4& m) {
  return {Vec3(m * Vec4(b.center, 1)), glm::abs(Vec3(m[0])) * b.extents.x +
                                           glm::abs(Vec3(m[1])) * b.extents.y +
                                           glm::abs(Vec3(m[2])) * b.extents.z};
}

}  // namespace engine
