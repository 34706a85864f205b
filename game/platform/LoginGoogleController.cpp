#include "game/platform/LoginGoogleController.h"

#include "engine/scene/SceneObject.h"
#include "game/core/KaltoEventManager.h"
#include "game/platform/KaltoSDKManager.h"
#include "game/platform/LoginManager.h"
#include "game/platform/iCloudManager.h"

namespace game {

FIELDS(LoginGoogleController, loginBtn, logoutBtn)
HANDLERS(LoginGoogleController, OnLoginClick, OnLogoutClick)

// Others log the player in too: the start, a film that is recorded.
void LoginGoogleController::OnCreate() {
  LoginManager::Instance()->OnAccountChanged.Add(this, [this] { Refresh(); });
}

void LoginGoogleController::Refresh() {
  const bool isIn = LoginManager::IsLogin();
  if (loginBtn) loginBtn->SetActive(!isIn);
  if (logoutBtn) logoutBtn->SetActive(isIn);
}

// A player who logs in here wants what the account holds.
void LoginGoogleController::OnLoginClick() {
  if (!KaltoSDKManager::HasNetwork())
    return KaltoEventManager::Instance()->PostNotify(KaltoEventKey::SHOW_NETWORK_ERROR_DIALOG);
  iCloudManager::AskAnew();
  LoginManager::Instance()->Login(nullptr, false);
}
void LoginGoogleController::OnLogoutClick() { LoginManager::Instance()->Logout(nullptr); }

}  // namespace game
