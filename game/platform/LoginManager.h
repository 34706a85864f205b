#pragma once
#include <functional>

#include "game/core/Singleton.h"

namespace game {

// The player's account at the shop.
class LoginManager : public Singleton<LoginManager> {
  COMPONENT(LoginManager, Singleton<LoginManager>)
 public:
  bool IsLogin() const;
  void Logout(std::function<void(int)> loginDelegate);                 // 1: success
  void Login(std::function<void(int)> loginDelegate, bool autoLogin);  // 1: success
  void LoginPopupCallback(int resultCode);
};

}  // namespace game
