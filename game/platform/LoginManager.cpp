#include "game/platform/LoginManager.h"

#include "engine/core/Log.h"
namespace game {

FIELDS(LoginManager)

void LoginManager::Login(std::function<void(int)>, bool) {
  engine::NotBuilt("LoginManager::Login");
}
void LoginManager::LoginPopupCallback(int) { engine::NotBuilt("LoginManager::LoginPopupCallback"); }

}  // namespace game
