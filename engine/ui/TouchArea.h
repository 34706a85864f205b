#pragma once
#include "engine/ui/Graphic.h"

namespace engine {

// Catches touches without drawing anything.
class TouchArea : public Graphic {
  COMPONENT(TouchArea, Graphic)
 public:
  bool visible() const override { return false; }
};

}  // namespace engine
