#pragma once
#include "engine/ui/GraphicEffect.h"

namespace engine {

// A copy beneath the graphic, moved aside.
class Shadow : public GraphicEffect {
  COMPONENT(Shadow, GraphicEffect)
 public:
  Color color{0, 0, 0, 0.5f};
  Vec2 offset{0, -4};

  void Apply(UiShape& shape) override;
  uint64_t State() const override;
};

}  // namespace engine
