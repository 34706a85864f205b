#include "engine/ui/UiShape.h"

#include <algorithm>
#include <glm/geometric.hpp>

#include "engine/ui/GlyphAtlas.h"

namespace engine {

void UiShape::Clear() {
  vertices.clear();
  indices.clear();
  runs.clear();
  solid.clear();
}

void UiShape::Use(const TextureRef& texture) {
  if (!texture) return UsePage(0);
  if (!runs.empty() && runs.back().texture == texture) return;
  runs.push_back({texture, -1, static_cast<uint32_t>(indices.size())});
}
void UiShape::UsePage(int page) {
  if (!runs.empty() && !runs.back().texture && runs.back().page == page) return;
  runs.push_back({nullptr, page, static_cast<uint32_t>(indices.size())});
}

void UiShape::UsePlain(float pixels) { UsePage(pixels > 1000 ? kNoPage : 0); }

void UiShape::Quad(Rect at, Rect uv, Color color, bool ownColor) {
  const auto first = static_cast<uint32_t>(vertices.size());
  vertices.push_back({{at.x, at.y}, {uv.x, uv.y}, color, ownColor});
  vertices.push_back({{at.x, at.yMax()}, {uv.x, uv.yMax()}, color, ownColor});
  vertices.push_back({{at.xMax(), at.yMax()}, {uv.xMax(), uv.yMax()}, color, ownColor});
  vertices.push_back({{at.xMax(), at.y}, {uv.xMax(), uv.y}, color, ownColor});
  for (const uint32_t i : {0u, 1u, 2u, 0u, 2u, 3u}) indices.push_back(first + i);
}

// Between two corners of an outline. Each triangle takes the corner farthest away: the big ones lie
// in the middle, and none is long and thin, which would cost much for the little it covers.
void UiShape::FillInside(const std::vector<Vec2>& outline, uint32_t first, uint32_t from,
                         uint32_t to) {
  if (to < from + 2) return;
  const Vec2 along = outline[to] - outline[from];
  uint32_t top = from + 1;
  float most = -1;
  for (uint32_t i = from + 1; i < to; ++i) {
    const Vec2 v = outline[i] - outline[from];
    const float away = std::abs(along.x * v.y - along.y * v.x);
    if (away > most) most = away, top = i;
  }
  for (const uint32_t k : {from, top, to}) indices.push_back(first + 2 * k);
  FillInside(outline, first, from, top);
  FillInside(outline, first, top, to);
}

void UiShape::Polygon(const std::vector<Vec2>& outline, float soft) {
  const size_t n = outline.size();
  if (n < 3) return;
  const Vec2 uv = GlyphAtlas::WhitePixel();
  const auto first = static_cast<uint32_t>(vertices.size());
  // The solid inside ends half a step within the outline, the faded rim half a step beyond it.
  for (size_t i = 0; i < n; ++i) {
    const Vec2 before = outline[(i + n - 1) % n], p = outline[i], after = outline[(i + 1) % n];
    const auto direction = [](Vec2 v) {
      const float l = glm::length(v);
      return l > 1e-5f ? v / l : Vec2(0);
    };
    const Vec2 a = direction(p - before), b = direction(after - p);
    Vec2 out = Vec2(-a.y, a.x) + Vec2(-b.y, b.x);  // the outline runs clockwise
    const float l2 = glm::dot(out, out);
    out = l2 > 1e-5f ? out * (2 / l2) : Vec2(0);
    vertices.push_back({p - out * (soft / 2), uv});
    vertices.push_back({p + out * (soft / 2), uv, {1, 1, 1, 0}});
  }
  const auto count = static_cast<uint32_t>(n);
  FillInside(outline, first, 0, count - 1);
  for (uint32_t i = 0; i < count; ++i) {
    const uint32_t a = first + 2 * i, b = first + 2 * ((i + 1) % count);
    for (const uint32_t k : {a, a + 1, b + 1, a, b + 1, b}) indices.push_back(k);
  }
  // Of round corners their ends are enough.
  solid.clear();
  constexpr float e = 1e-3f;
  for (const Vec2 way : {Vec2(e, 1), Vec2(1, e), Vec2(1, -e), Vec2(e, -1), Vec2(-e, -1),
                         Vec2(-1, -e), Vec2(-1, e), Vec2(-e, 1)}) {
    Vec2 farthest = vertices[first].at;
    for (size_t i = 1; i < n; ++i)
      if (const Vec2 p = vertices[first + 2 * i].at; glm::dot(p - farthest, way) > 0) farthest = p;
    if (solid.empty() || (farthest != solid.back() && farthest != solid[0]))
      solid.push_back(farthest);
  }
}

void UiShape::Hollow(const std::vector<Vec2>& hole) {
  const size_t n = vertices.size() / 2, m = hole.size(), inside = 3 * (n - 2);
  if (solid.empty() || m < 3 || vertices.size() != 2 * n || indices.size() != inside + 6 * n)
    return;
  const auto corner = [&](size_t i) { return vertices[2 * (i % n)].at; };
  // Each edge goes together with the corner of the hole that is nearest to it.
  static std::vector<size_t> nearest;
  nearest.clear();
  for (size_t i = 0; i < n; ++i) {
    const Vec2 along = corner(i + 1) - corner(i), out(-along.y, along.x);
    size_t best = 0;
    for (size_t k = 1; k < m; ++k)
      if (glm::dot(hole[k] - hole[best], out) > 0) best = k;
    if (glm::dot(hole[best] - corner(i), out) >= 0) return;
    nearest.push_back(best);
  }
  const std::vector<uint32_t> rim(indices.begin() + static_cast<std::ptrdiff_t>(inside),
                                  indices.end());
  const auto first = static_cast<uint32_t>(vertices.size());
  for (const Vec2 at : hole) vertices.push_back({at, vertices[0].uv});
  indices.clear();
  const auto add = [&](size_t a, size_t b, size_t c) {
    for (const size_t k : {a, b, c}) indices.push_back(static_cast<uint32_t>(k));
  };
  for (size_t i = 0; i < n; ++i) {
    const size_t next = (i + 1) % n;
    add(2 * i, 2 * next, first + nearest[i]);
    for (size_t k = nearest[i]; k != nearest[next]; k = (k + 1) % m)
      add(2 * next, first + (k + 1) % m, first + k);
  }
  indices.insert(indices.end(), rim.begin(), rim.end());
}

void UiShape::Clip(std::vector<UiVertex>& polygon, std::vector<UiVertex>& spare, Vec2 point,
                   Vec2 normal) {
  spare.clear();
  for (size_t i = 0; i < polygon.size(); ++i) {
    const UiVertex &a = polygon[i], &b = polygon[(i + 1) % polygon.size()];
    const float da = glm::dot(a.at - point, normal), db = glm::dot(b.at - point, normal);
    if (da >= 0) spare.push_back(a);
    if ((da >= 0) != (db >= 0)) {
      const float t = da / (da - db);
      UiVertex v = a;
      v.at = a.at + (b.at - a.at) * t;
      v.uv = a.uv + (b.uv - a.uv) * t;
      v.color = engine::Lerp(a.color, b.color, t);
      spare.push_back(v);
    }
  }
  polygon.swap(spare);
}

namespace {
// Replaces all triangles by what `cut` leaves of each.
template <class F>
void CutTriangles(UiShape& shape, F&& cut) {
  static std::vector<UiVertex> oldVertices, polygon, spare;
  static std::vector<uint32_t> oldIndices;
  oldVertices.swap(shape.vertices);
  oldIndices.swap(shape.indices);
  shape.vertices.clear();
  shape.indices.clear();
  shape.solid.clear();
  size_t run = 0;
  for (size_t i = 0; i + 2 < oldIndices.size(); i += 3) {
    for (; run < shape.runs.size() && shape.runs[run].firstIndex <= i; ++run)
      shape.runs[run].firstIndex = static_cast<uint32_t>(shape.indices.size());
    const auto add = [&] {
      const auto first = static_cast<uint32_t>(shape.vertices.size());
      shape.vertices.insert(shape.vertices.end(), polygon.begin(), polygon.end());
      for (uint32_t k = 1; k + 1 < polygon.size(); ++k)
        for (const uint32_t v : {0u, k, k + 1}) shape.indices.push_back(first + v);
    };
    const auto reset = [&] {
      polygon.clear();
      for (size_t k = 0; k < 3; ++k) polygon.push_back(oldVertices[oldIndices[i + k]]);
    };
    cut(polygon, spare, reset, add);
  }
  for (; run < shape.runs.size(); ++run)
    shape.runs[run].firstIndex = static_cast<uint32_t>(shape.indices.size());
}
}  // namespace

void UiShape::Cut(Vec2 point, Vec2 normal) {
  CutTriangles(*this, [&](auto& polygon, auto& spare, auto& reset, auto& add) {
    reset();
    Clip(polygon, spare, point, normal);
    if (polygon.size() > 2) add();
  });
}

void UiShape::CutSector(Vec2 center, float share) {
  const float angle = 2 * kPi * share;
  if (share <= 0) return Clear();
  if (angle >= 2 * kPi - 1e-4f) return;
  CutTriangles(*this, [&](auto& polygon, auto& spare, auto& reset, auto& add) {
    // Pieces of at most a quarter turn are convex.
    for (float done = 0; done < angle - 1e-4f; done += kPi / 2) {
      const float a = kPi / 2 - done, b = kPi / 2 - std::min(angle, done + kPi / 2);
      reset();
      Clip(polygon, spare, center, {std::sin(a), -std::cos(a)});
      if (polygon.size() > 2) Clip(polygon, spare, center, {-std::sin(b), std::cos(b)});
      if (polygon.size() > 2) add();
    }
  });
}

void UiShape::Underlay(const Vec2* offsets, int count, Color color) {
  static std::vector<UiVertex> topVertices;
  static std::vector<uint32_t> topIndices;
  static std::vector<Run> topRuns;
  topVertices.assign(vertices.begin(), vertices.end());
  topIndices.assign(indices.begin(), indices.end());
  topRuns.assign(runs.begin(), runs.end());
  const std::vector<Vec2> top = std::move(solid);
  Clear();
  solid = top;
  for (int i = 0; i <= count; ++i) {
    const auto first = static_cast<uint32_t>(vertices.size());
    const auto firstIndex = static_cast<uint32_t>(indices.size());
    for (const Run& run : topRuns)
      if (runs.empty() || runs.back().texture != run.texture || runs.back().page != run.page)
        runs.push_back({run.texture, run.page, firstIndex + run.firstIndex});
    for (UiVertex v : topVertices) {
      if (i < count) {
        v.at += offsets[i];
        v.color = color.WithAlpha(color.a * v.color.a);
        v.ownColor = true;
      }
      vertices.push_back(v);
    }
    for (const uint32_t k : topIndices) indices.push_back(first + k);
  }
  topRuns.clear();
}

Rect UiShape::bounds() const {
  if (vertices.empty()) return {};
  Vec2 low = vertices[0].at, high = low;
  for (const UiVertex& v : vertices) {
    low = glm::min(low, v.at);
    high = glm::max(high, v.at);
  }
  return {low.x, low.y, high.x - low.x, high.y - low.y};
}

}  // namespace engine
