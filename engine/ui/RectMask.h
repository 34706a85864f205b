#pragma once
#include "engine/ui/UiPart.h"

namespace engine {

// Cuts off what stands over this rectangle.
class RectMask : public UiPart {
  COMPONENT(RectMask, UiPart)
};

}  // namespace engine
