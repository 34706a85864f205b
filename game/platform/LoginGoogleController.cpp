#include "game/platform/LoginGoogleController.h"

#include "engine/scene/SceneObject.h"
#include "game/platform/LoginManager.h"
#include "game/platform/iCloudManager.h"

namespace game {

FIELDS(LoginGoogleController, loginBtn, logoutBtn)
HANDLERS(LoginGoogleController, OnLoginClick, OnLogoutClick)

void LoginGoogleController::Refresh() {
  const bool isIn = LoginManager::IsLogin();
  if (loginBtn) loginBtn->SetActive(!isIn);
  if (logoutBtn) logoutBtn->SetActive(isIn);
}

std::function<void(int)> LoginGoogleController::RefreshOnSuccess() {
  return [self = Ref<LoginGoogleController>(this)](int resultCode) {
    if (self && resultCode == 1) self->Refresh();
  };
}
// A player who logs in here wants what the account holds.
void LoginGoogleController::OnLoginClick() {
  iCloudManager::AskAnew();
  LoginManager::Instance()->Login(RefreshOnSuccess(), false);
}
void LoginGoogleController::OnLogoutClick() {
  LoginManager::Instance()->Logout(RefreshOnSuccess());
}

}  // namespace game
