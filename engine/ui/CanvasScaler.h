#pragma once
#include "engine/ui/UiPart.h"

namespace engine {

// Sizes a canvas so that a layout drawn for one screen fits all.
class CanvasScaler : public UiPart {
  COMPONENT(CanvasScaler, UiPart)
 public:
  Vec2 referenceSize{720, 1280};
  float match = 0;     // 0: widths stay as drawn, 1: heights
  bool whole = false;  // instead: the layout is as large as fits
  float Factor(Vec2 pixels) const;
};

}  // namespace engine
