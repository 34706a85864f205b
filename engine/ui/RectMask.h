#pragma once
#include "engine/ui/UiPart.h"

namespace engine {

// Cuts off what stands over this rectangle.
class RectMask : public UiPart {
  COMPONENT(RectMask, UiPart)
 public:
  Vec4 padding{0};  // left, bottom, right, top
  uint64_t State() const override;
  virtual bool hidesGraphic() const { return false; }
};

}  // namespace engine
