#pragma once
#include "engine/scene/Component.h"
#include "game/Game.h"

namespace game {

// Keeps a screen away from the upper and lower end of phones that need it.
class UIPadding : public Component {
  COMPONENT(UIPadding, Component)
 protected:
  void OnCreate() override;
};

}  // namespace game
