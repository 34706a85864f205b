#pragma once
#include <vector>

#include "engine/scene/RectTransform.h"

namespace engine {

// What a rectangle asks for along one axis.
struct SizeRequest {
  float min = 0, preferred = 0, flexible = 0;
};

class LayoutPart;

// Sizes and places rectangles. Along each axis, first everyone is asked from the leaves up, then
// sizes are given out from the top down; widths come first, as the height of a text depends on
// them.
class Layout {
 public:
  // At once, for everything below and on the rectangle. The canvas does it by itself before
  // drawing.
  static void RebuildNow(RectTransform* rect);
  static void Run(const std::vector<LayoutPart*>& parts);  // parents before their children
  static SizeRequest Ask(RectTransform* rect, int axis);
  // Sets size and distance from the left or the top edge of the parent.
  static void SetAlong(RectTransform* rect, int axis, float from, float size);
};

}  // namespace engine
