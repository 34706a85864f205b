#pragma once
#include "engine/ui/UiPart.h"

namespace engine {

class UiShape;

// Changes the shape of the graphics on the same object, in the order of the components.
class GraphicEffect : public UiPart {
  COMPONENT(GraphicEffect, UiPart)
 public:
  virtual void Apply(UiShape&) {}
};

}  // namespace engine
