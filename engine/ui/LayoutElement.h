#pragma once
#include "engine/ui/LayoutPart.h"

namespace engine {

// What this rectangle asks of the layout group above it; below zero: whatever its contents ask.
class LayoutElement : public LayoutPart {
  COMPONENT(LayoutElement, LayoutPart)
 public:
  bool ignore = false;  // placed by hand in spite of the group
  float minWidth = -1, minHeight = -1;
  float preferredWidth = -1, preferredHeight = -1;
  float flexibleWidth = -1, flexibleHeight = -1;  // shares of the room that is left

  bool arranges() const override { return false; }
  void Override(int axis, SizeRequest& request) const;
  uint64_t State() const override;
};

}  // namespace engine
