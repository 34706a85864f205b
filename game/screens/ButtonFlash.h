#pragma once
#include "engine/scene/Component.h"
#include "game/Game.h"

namespace game {

// Draws the player's eye to a button.
class ButtonFlash : public Component {
  COMPONENT(ButtonFlash, Component)
 public:
  void Flash();
  void StopFlash();
  void SetOriginalColors();

  bool autoFlashOnce = false;  // flash when it is next enabled
};

}  // namespace game
