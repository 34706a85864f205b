#pragma once
#include "engine/core/Names.h"
#include "engine/ui/Layout.h"

namespace engine {

NAMED_ENUM(FitMode, Unconstrained, Min, Preferred)

// Gives its rectangle the size that the contents ask for.
class ContentSizeFitter : public LayoutPart {
  COMPONENT(ContentSizeFitter, LayoutPart)
 public:
  FitMode horizontal = FitMode::Unconstrained, vertical = FitMode::Unconstrained;
  void Arrange(int axis) override;
  bool ownSize() const override { return true; }
  uint64_t State() const override;
};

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

// Covers the part of its parent that no notch or rounded corner hides. The parent fills the screen.
class SafeArea : public LayoutPart {
  COMPONENT(SafeArea, LayoutPart)
 public:
  bool left = true, bottom = true, right = true, top = true;  // sides that keep clear
  void Arrange(int axis) override;
  bool ownSize() const override { return true; }
  uint64_t State() const override;
};

}  // namespace engine
