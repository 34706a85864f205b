#pragma once
#include "game/core/Singleton.h"

namespace game {

// The player's account at the shop.
class LoginManager : public Singleton<LoginManager> {
  COMPONENT(LoginManager, Singleton<LoginManager>)
};

}  // namespace game
