#pragma once
#include "engine/core/Names.h"
#include "engine/ui/LayoutPart.h"

namespace engine {

NAMED_ENUM(AspectMode, None, WidthControlsHeight, HeightControlsWidth, FitInParent, EnvelopeParent)

// Keeps width and height in one ratio.
class AspectRatioFitter : public LayoutPart {
  COMPONENT(AspectRatioFitter, LayoutPart)
 public:
  AspectMode mode = AspectMode::None;
  float ratio = 1;  // width for one unit of height
  void Arrange(int axis) override;
  bool ownSize() const override { return true; }
  uint64_t State() const override;
};

}  // namespace engine
