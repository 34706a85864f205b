#include "engine/ui/Outline.h"

#include "engine/ui/UiShape.h"

namespace engine {

FIELDS(Outline, color, width, useGraphicAlpha)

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
