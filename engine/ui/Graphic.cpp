#include "engine/ui/Graphic.h"

#include "engine/ui/GraphicEffect.h"
#include "engine/ui/Outline.h"
#include "engine/ui/Shadow.h"

namespace engine {

FIELDS(Graphic, color, raycastTarget, material)
FIELDS(GraphicEffect)
FIELDS(Shadow, color, offset, useGraphicAlpha)
FIELDS(Outline, color, width, useGraphicAlpha)

Color Graphic::shownColor() const {
  const Color c = color * tint;
  if (!greyed) return c;
  const float grey = 0.3f * c.r + 0.55f * c.g + 0.15f * c.b;
  return engine::Lerp(c, Color{grey, grey, grey, c.a}, 0.85f);
}

void Shadow::Apply(UiShape& shape) { shape.Underlay(&offset, 1, color, useGraphicAlpha); }
uint64_t Shadow::State() const {
  return (StateHash() << color << offset << useGraphicAlpha).value();
}

void Outline::Apply(UiShape& shape) {
  constexpr float d = 0.7071f;
  Vec2 around[8] = {{1, 0}, {-1, 0}, {0, 1}, {0, -1}, {d, d}, {-d, d}, {d, -d}, {-d, -d}};
  for (Vec2& v : around) v *= width;
  shape.Underlay(around, 8, color, useGraphicAlpha);
}
uint64_t Outline::State() const {
  return (StateHash() << color << width << useGraphicAlpha).value();
}

}  // namespace engine
