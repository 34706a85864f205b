#pragma once
#include "engine/ui/GraphicEffect.h"

namespace engine {

// A rim all round the graphic.
class Outline : public GraphicEffect {
  COMPONENT(Outline, GraphicEffect)
 public:
  Color color{0, 0, 0, 1};
  float width = 3;

  void Apply(UiShape& shape) override;
  uint64_t State() const override;
};

}  // namespace engine
