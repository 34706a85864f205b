#pragma once
#include "engine/ui/SafeArea.h"
#include "game/Game.h"

namespace game {

// Keeps a screen away from the upper and lower end of phones with a notch or round corners there,
// by as much as they take.
class UIPadding : public engine::SafeArea {
  COMPONENT(UIPadding, engine::SafeArea)
 public:
  UIPadding() { left = right = false; }
  static float Top(const engine::RectTransform& part);  // the same above it, in its canvas' units
};

}  // namespace game
