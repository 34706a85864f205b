#pragma once
#include "engine/scene/Component.h"
#include "game/Game.h"

namespace game {

// Decides at each spawn whether the animal draws a sleigh.
class ChanceToEnable : public Component {
  COMPONENT(ChanceToEnable, Component)
 public:
  void Trigger();

  bool wasEnabled = false, captured = false, forceEnabled = false;
  int sleighType = 0;
};

}  // namespace game
