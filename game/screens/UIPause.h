#pragma once
#include "engine/scene/Component.h"
#include "game/Game.h"

namespace game {

// The buttons of the pause menu.
class UIPause : public Component {
  COMPONENT(UIPause, Component)
 public:
  void UICallback_GameToZoo();
  void UICallback_Resume();
  void UICallback_SelfieBegin();
};

}  // namespace game
