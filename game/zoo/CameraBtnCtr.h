#pragma once
#include "engine/scene/Component.h"
#include "game/Game.h"

namespace game {

// The zoo's button that brings the cameras back to the airship's head.
class CameraBtnCtr : public Component {
  COMPONENT(CameraBtnCtr, Component)
 public:
  void Show();
  void Hide();
  void Click();
};

}  // namespace game
