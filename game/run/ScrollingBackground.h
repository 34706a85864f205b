#pragma once
#include "engine/scene/Component.h"
#include "game/Game.h"

namespace game {

// Stays at the height of the ground, wherever its parent is.
class ScrollingBackground : public Component {
  COMPONENT(ScrollingBackground, Component)
 public:
  static constexpr int kOrder = 30;  // after the cameras

 protected:
  void OnLateUpdate() override;
};

}  // namespace game
