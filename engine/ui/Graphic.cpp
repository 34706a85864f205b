#include "engine/ui/Graphic.h"

namespace engine {

FIELDS(Graphic, color, raycastTarget)

Color Graphic::shownColor() const {
  const Color c = color * tint;
  if (!greyed) return c;
  const float grey = 0.3f * c.r + 0.55f * c.g + 0.15f * c.b;
  return engine::Lerp(c, Color{grey, grey, grey, c.a}, 0.85f);
}

}  // namespace engine
