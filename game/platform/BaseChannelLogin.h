#pragma once
#include "engine/scene/Component.h"
#include "game/Game.h"

namespace game {

// On the login screens and the logout buttons of the Chinese editions.
class BaseChannelLogin : public Component {
  COMPONENT(BaseChannelLogin, Component)
 public:
  void OnLoginClick();
  void OnLogoutClick();
};

}  // namespace game
