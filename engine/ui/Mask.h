#pragma once
#include "engine/ui/RectMask.h"

namespace engine {

// A RectMask that can hide the graphic it stands on.
class Mask : public RectMask {
  COMPONENT(Mask, RectMask)
 public:
  bool showGraphic = true;
  bool hidesGraphic() const override { return !showGraphic; }
  uint64_t State() const override;
};

}  // namespace engine
