#include "engine/draw/Ribbon.h"

#include <glm/geometric.hpp>

#include "engine/core/Clock.h"
#include "engine/draw/Camera.h"
#include "engine/scene/Transform.h"

namespace engine {

FIELDS(RibbonRenderer, width, color, closed, worldSpace, points)
FIELDS(TrailRenderer, time, minDistance, width, widthOverLength, colorOverLength, emitting)
HANDLERS(TrailRenderer, Clear)

void BuildRibbon(Mesh& mesh, const std::vector<RibbonPoint>& points, bool closed, Vec3 eye) {
  mesh.fleeting = true;
  mesh.vertices.clear();
  mesh.indices.clear();
  const size_t n = points.size();
  Vec3 side(0);
  for (size_t i = 0; n >= 2 && i < n + (closed ? 1 : 0); ++i) {
    const RibbonPoint& p = points[i % n];
    const Vec3 before = points[i > 0 ? i - 1 : closed ? n - 1 : 0].position;
    const Vec3 after = points[i + 1 < n ? i + 1 : closed ? (i + 1) % n : n - 1].position;
    const Vec3 across = NormalizeSafe(glm::cross(after - before, p.position - eye));
    if (across != Vec3(0)) side = across;
    const float along = static_cast<float>(i) / static_cast<float>(closed ? n : n - 1);
    const uint32_t color = PackColor(p.color);
    const auto first = static_cast<uint32_t>(mesh.vertices.size());
    mesh.vertices.push_back({p.position + side * (p.width / 2), Vec3(0), {along, 0}, color, 0});
    mesh.vertices.push_back({p.position - side * (p.width / 2), Vec3(0), {along, 1}, color, 0});
    if (i > 0)
      mesh.indices.insert(mesh.indices.end(),
                          {first - 2, first, first - 1, first - 1, first, first + 1});
  }
  mesh.parts.resize(1);
  mesh.parts[0] = {0, static_cast<uint32_t>(mesh.indices.size())};
  mesh.Changed();
}

static void Add(DrawList& list, Mesh& mesh, const std::vector<MaterialRef>& materials,
                const ShaderValues& values) {
  static const MaterialRef plain = [] {
    MaterialRef m = Material::Make(ShaderKind::Transparent);
    m->bothSides = true;
    return m;
  }();
  DrawItem item;
  item.mesh = &mesh;
  item.material = materials.empty() || !materials[0] ? plain.get() : materials[0].get();
  item.values = values.empty() ? nullptr : &values;
  list.Add(item);
}

void RibbonRenderer::Collect(DrawList& list, Camera& camera) {
  if (points.size() < 2) return;
  band_.clear();
  for (const Vec3 p : points)
    band_.push_back({worldSpace ? p : transform()->TransformPoint(p), width, color});
  BuildRibbon(mesh_, band_, closed, camera.transform()->position());
  Add(list, mesh_, materials, values_);
}

void TrailRenderer::OnEnable() {
  Renderer::OnEnable();
  trail_.clear();
}

void TrailRenderer::OnLateUpdate() {
  const double now = Clock::time();
  size_t old = 0;
  while (old < trail_.size() && now - trail_[old].made > time) ++old;
  trail_.erase(trail_.begin(), trail_.begin() + static_cast<std::ptrdiff_t>(old));
  const Vec3 at = transform()->position();
  if (emitting && (trail_.empty() || glm::distance(trail_.back().position, at) >= minDistance))
    trail_.push_back({at, now});
}

void TrailRenderer::Collect(DrawList& list, Camera& camera) {
  band_.clear();
  const auto add = [&](Vec3 p, float part) {
    band_.push_back({p, width * (widthOverLength.empty() ? 1 : widthOverLength.Evaluate(part)),
                     colorOverLength.Evaluate(part)});
  };
  if (emitting) add(transform()->position(), 0);
  for (size_t i = trail_.size(); i-- > 0;)
    add(trail_[i].position,
        Clamp01(static_cast<float>(Clock::time() - trail_[i].made) / std::max(time, 0.01f)));
  if (band_.size() < 2) return;
  BuildRibbon(mesh_, band_, false, camera.transform()->position());
  Add(list, mesh_, materials, values_);
}

}  // namespace engine
