#pragma once
#include "engine/scene/Component.h"
#include "game/Game.h"

namespace game {

// The pause menu's buttons.
class UIPause : public Component {
  COMPONENT(UIPause, Component)
 public:
  void UICallback_GameToZoo();
  void UICallback_Resume();
  void UICallback_SelfieBegin();
};

}  // namespace game
