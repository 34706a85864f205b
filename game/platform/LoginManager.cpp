#include "game/platform/LoginManager.h"

#include "engine/core/Log.h"
namespace game {

FIELDS(LoginManager)

void LoginManager::Login(std::function<void(int)>, bool) {
  engine::NotBuilt("LoginManager::Login");
}
void LoginManager::LoginPopupCallback(int) { engine::NotBuilt("LoginManager::LoginPopupCallback"); }

bool LoginManager::IsLogin() const {
  engine::NotBuilt("LoginManager::IsLogin");
  return {};
}
void LoginManager::Logout(std::function<void(int)>) { engine::NotBuilt("LoginManager::Logout"); }

}  // namespace game
