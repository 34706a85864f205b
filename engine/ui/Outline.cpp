#include "engine/ui/Outline.h"

#include <glm/geometric.hpp>

#include "engine/ui/GlyphAtlas.h"
#include "engine/ui/UiShape.h"

namespace engine {

FIELDS(Outline, color, width)

namespace {

// Beneath letters, one widened picture of each: copies would cost as much as the text, each time.
bool PutWideLetters(UiShape& shape, const Outline& outline) {
  static UiShape all;
  all.Clear();
  const size_t count = shape.vertices.size() / 4;
  if (shape.vertices.size() != count * 4 || shape.indices.size() != count * 6) return false;
  size_t run = 0;
  for (size_t i = 0; i < count; ++i) {
    while (run + 1 < shape.runs.size() && shape.runs[run + 1].firstIndex <= i * 6) ++run;
    const UiVertex &low = shape.vertices[i * 4], &high = shape.vertices[i * 4 + 2];
    Rect at{low.at.x, low.at.y, high.at.x - low.at.x, high.at.y - low.at.y};
    Rect uv{low.uv.x, low.uv.y, high.uv.x - low.uv.x, high.uv.y - low.uv.y};
    const int page = GlyphAtlas::Widen(shape.runs[run].page, at, uv, outline.width);
    if (page < 0) return false;
    all.UsePage(page);
    all.Quad(at, uv, outline.color.WithAlpha(outline.color.a * low.color.a), true);
  }
  const auto first = static_cast<uint32_t>(all.vertices.size());
  all.vertices.insert(all.vertices.end(), shape.vertices.begin(), shape.vertices.end());
  for (size_t i = 0, r = 0; i < shape.indices.size(); ++i) {
    for (; r < shape.runs.size() && shape.runs[r].firstIndex <= i; ++r)
      all.UsePage(shape.runs[r].page);
    all.indices.push_back(first + shape.indices[i]);
  }
  std::swap(shape, all);
  return true;
}

// Beneath a plain shape with round corners, one wider shape. See UiShape::Polygon: its corners come
// in pairs, the second one farther out and clear.
bool PutWideShape(UiShape& shape, const Outline& outline) {
  constexpr size_t kRound = 24;
  const size_t count = shape.vertices.size();
  if (shape.runs.size() != 1 || count < kRound || count % 2 != 0) return false;
  for (size_t i = 0; i < count; i += 2)
    if (shape.vertices[i].color.a != 1 || shape.vertices[i + 1].color.a != 0 ||
        shape.vertices[i].at == shape.vertices[i + 1].at)
      return false;
  const Vec2 here(0);
  shape.Underlay(&here, 1, outline.color);
  for (size_t i = 0; i < count; i += 2) {
    Vec2 &in = shape.vertices[i].at, &out = shape.vertices[i + 1].at;
    const Vec2 wider = glm::normalize(out - in) * outline.width;
    in += wider;
    out += wider;
  }
  return true;
}

}  // namespace

void Outline::Apply(UiShape& shape) {
  if (PutWideLetters(shape, *this) || PutWideShape(shape, *this)) return;
  constexpr float d = 0.7071f;
  Vec2 around[8] = {{1, 0}, {-1, 0}, {0, 1}, {0, -1}, {d, d}, {-d, d}, {d, -d}, {-d, -d}};
  for (Vec2& v : around) v *= width;
  shape.Underlay(around, 8, color);
}

uint64_t Outline::State() const { return (StateHash() << color << width).value(); }

}  // namespace engine
