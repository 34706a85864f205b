#pragma once
#include "engine/core/Names.h"
#include "engine/ui/LayoutPart.h"

namespace engine {

NAMED_ENUM(FitMode, Unconstrained, Preferred)

// Gives its rectangle the size that the contents ask for.
class ContentSizeFitter : public LayoutPart {
  COMPONENT(ContentSizeFitter, LayoutPart)
 public:
  FitMode horizontal = FitMode::Unconstrained, vertical = FitMode::Unconstrained;
  void Measure(int axis) override { Arrange(axis); }  // groups above count on its size
  void Arrange(int axis) override;
  bool ownSize() const override { return true; }
  uint64_t State() const override;
};

}  // namespace engine
