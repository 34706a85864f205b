#include "engine/ui/Shadow.h"

#include "engine/ui/UiShape.h"

namespace engine {

FIELDS(Shadow, color, offset, useGraphicAlpha)

void Shadow::Apply(UiShape& shape) { shape.Underlay(&offset, 1, color, useGraphicAlpha); }

uint64_t Shadow::State() const {
  return (StateHash() << color << offset << useGraphicAlpha).value();
}

}  // namespace engine
