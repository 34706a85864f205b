#pragma once
#include "engine/ui/LayoutPart.h"

namespace engine {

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
