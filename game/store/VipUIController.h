#pragma once
#include "engine/scene/Component.h"
#include "game/Game.h"

namespace game {

// Opens and closes the VIP screens.
class VipUIController : public Component {
  COMPONENT(VipUIController, Component)
 public:
  void ShowMainUI();
};

}  // namespace game
