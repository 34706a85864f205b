#pragma once
#include "engine/ui/LayoutPart.h"
#include "game/Game.h"

namespace game {

// Keeps a screen away from the upper and lower end of long phones, and of those with a notch.
class UIPadding : public engine::LayoutPart {
  COMPONENT(UIPadding, engine::LayoutPart)
 public:
  static float Height();  // that it leaves free at each end, in canvas units
  void Arrange(int axis) override;
  bool ownSize() const override { return true; }
  uint64_t State() const override;
};

}  // namespace game
