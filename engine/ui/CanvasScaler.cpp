#include "engine/ui/CanvasScaler.h"

#include <algorithm>

namespace engine {

FIELDS(CanvasScaler, referenceSize, match, whole)

float CanvasScaler::Factor(Vec2 pixels) const {
  if (referenceSize.x <= 0 || referenceSize.y <= 0) return 1;
  // Half way between twice and half the size is the size itself, so the blend is one of logarithms.
  const float x = std::log2(pixels.x / referenceSize.x), y = std::log2(pixels.y / referenceSize.y);
  return std::exp2(whole ? std::min(x, y) : engine::Lerp(x, y, match));
}

}  // namespace engine
