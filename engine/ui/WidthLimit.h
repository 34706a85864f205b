#pragma once
#include "engine/ui/LayoutPart.h"

namespace engine {

// Fills its parent from side to side, but stays in its middle where that is very wide.
class WidthLimit : public LayoutPart {
  COMPONENT(WidthLimit, LayoutPart)
 public:
  float widest = 800;
  float margin = 0;  // on either side
  void Arrange(int axis) override;
  bool ownSize() const override { return true; }
  uint64_t State() const override;
};

}  // namespace engine
