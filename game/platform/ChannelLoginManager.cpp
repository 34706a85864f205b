#include "game/platform/ChannelLoginManager.h"

#include "game/core/KaltoLocalization.h"
#include "game/platform/ChinaUIManager.h"
#include "game/platform/LoginControllerModel.h"
#include "game/platform/LoginManager.h"
#include "game/screens/UIControllerManager.h"

namespace game {

FIELDS(ChannelLoginManager)

void ChannelLoginManager::OnCreate() {
  loginController = LoginControllerFactory::CreateLoginController(KaltoLocalization::ChannelCode());
  const auto login = LoginManager::Instance();
  login->mLoginDelegate = [self = Ref<ChannelLoginManager>(this)](AccountEvent result,
                                                                  const KaltoNxoUser* user) {
    if (self) self->LoginCallback(result, user);
  };
  login->mLogoutDelegate = [self = Ref<ChannelLoginManager>(this)](AccountEvent result) {
    if (self) self->LogoutCallback(result);
  };
}

bool ChannelLoginManager::IsNeedLogin() {
  return KaltoLocalization::IsChinaChannel() &&
         LoginControllerFactory::IsNeedLogin(KaltoLocalization::ChannelCode());
}
bool ChannelLoginManager::IsEnableLoginUI() {
  return KaltoLocalization::IsChinaChannel() &&
         LoginControllerFactory::IsEnableLoginUI(KaltoLocalization::ChannelCode());
}
bool ChannelLoginManager::IsForceLogin() {
  return KaltoLocalization::IsChinaChannel() && LoginControllerFactory::IsForceLogin();
}

bool ChannelLoginManager::IsWechatLoginType(WechatLoginType type) const {
  return loginController && loginController->IsWechatLoginType(type);
}
WechatLoginType ChannelLoginManager::GetWechatLoginType() const {
  return loginController ? loginController->GetWechatLoginType() : WechatLoginType::Tourists;
}

void ChannelLoginManager::StartScreen() {
  if (loginController)
    loginController->StartScreen();
  else
    ChinaUIManager::Instance()->AddStartScreen();
}
void ChannelLoginManager::GoToMainMenu() {
  if (loginController) loginController->GoToMainMenu();
}
void ChannelLoginManager::Login(SceneObject* obj, bool isMaskDisplay) {
  if (loginController) loginController->Login(obj, isMaskDisplay);
}
void ChannelLoginManager::WechatLogin(WechatLoginType type, SceneObject* obj) {
  if (loginController) loginController->WechatLogin(type, obj, true);
}
void ChannelLoginManager::OfflineLogin(bool isMaskDisplay, std::function<void()> completion) {
  offlineCompletion_ = std::move(completion);
  if (loginController) loginController->OfflineLogin(isMaskDisplay);
}
void ChannelLoginManager::OfflineLoginEnds(bool success) {
  const auto completion = std::exchange(offlineCompletion_, nullptr);
  if (success && completion) completion();
}
void ChannelLoginManager::Logout() {
  if (loginController) loginController->Logout(true);
}

bool ChannelLoginManager::BackHandle() {
  if (!loginController || !loginController->IsLoginUIActive()) return false;
  UIControllerManager::Instance()->QuitGame();
  return true;
}

void ChannelLoginManager::LoginCallback(AccountEvent resultCode, const KaltoNxoUser* user) {
  if (loginController) loginController->LoginCallback(resultCode, user);
}
void ChannelLoginManager::LogoutCallback(AccountEvent resultCode) {
  if (loginController) loginController->LogoutCallback(resultCode);
}

}  // namespace game
