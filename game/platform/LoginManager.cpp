#include "game/platform/LoginManager.h"

#include "engine/app/Device.h"
#include "engine/app/SettingsStore.h"
#include "game/core/KaltoEventKey.h"
#include "game/core/KaltoEventManager.h"
#include "game/core/KaltoLocalization.h"
#include "game/core/online/OnlineParameter.h"
#include "game/core/save/Cloud.h"
#include "game/platform/AntiAddictionManager.h"
#include "game/platform/ChannelLoginManager.h"
#include "game/platform/KaltoNxoAccount.h"
#include "game/platform/KaltoSDKManager.h"
#include "game/platform/LoginState.h"
#include "game/platform/SdkAnswer.h"
#include "game/platform/iCloudManager.h"
#include "game/run/AnimalCaptureCache.h"
#include "game/run/GM.h"

namespace game {

FIELDS(LoginManager)

static constexpr const char* kHasLogined = "LoginManager_HasLogined";
static constexpr const char* kGameStartNum = "LoginManager_GameStartNum";  // since the last login
static constexpr const char* kByItself = "3";

void LoginManager::OnCreate() {
  KaltoNxoAccount::GameCenterInit();
  SettingsStore::SetInt(kGameStartNum, SettingsStore::GetInt(kGameStartNum, 0) + 1);
}

bool LoginManager::IsLogin() { return KaltoNxoAccount::IsLogin(); }
bool LoginManager::IsNeedLogin() {
  return SettingsStore::GetInt(kGameStartNum, 0) >= OnlineParameter::GetGoogleLoginLaterNum();
}
bool LoginManager::HasLogined() { return SettingsStore::GetInt(kHasLogined, 0) > 0; }
void LoginManager::SetHasLogined(bool hasLogined) {
  if (hasLogined == HasLogined()) return;
  SettingsStore::SetInt(kHasLogined, hasLogined);
  SettingsStore::Save();
}

// ---- requests

void LoginManager::Login(ResultDelegate loginDelegate, bool autoLogin) {
  this->loginDelegate = [call = std::move(loginDelegate)](AccountEvent result,
                                                          const KaltoNxoUser*) {
    if (call) call(static_cast<int>(result));
  };
  if (Device::platform() == Platform::Other) return LoginCallback(AccountEvent::Success, nullptr);
  if (!IsLogin()) iCloudManager::Instance()->LeaveAccount();  // no answer may have told of a logout
  if (Device::platform() == Platform::Ios || !autoLogin)
    return KaltoNxoAccount::Login(LoginType::Channel, "");
  if (!HasLogined() && !IsNeedLogin()) return LoginCallback(AccountEvent::Fail, nullptr);
  KaltoNxoAccount::Login(LoginType::Channel, kByItself);
  SettingsStore::SetInt(kGameStartNum, 0);
}

void LoginManager::Login(LoginType loginType, const std::string& extra,
                         LoginDelegate loginCallback) {
  AntiAddictionManager::Instance()->SetInGameState(InGameState::Online);
  LoginForWechatChannel(loginType, extra, std::move(loginCallback));
}
void LoginManager::LoginForWechatChannel(LoginType loginType, const std::string& extra,
                                         LoginDelegate loginCallback) {
  loginDelegate = std::move(loginCallback);
  KaltoNxoAccount::Login(loginType, extra);
}

void LoginManager::Logout(ResultDelegate logoutDelegate) {
  LogoutForChannel([call = std::move(logoutDelegate)](AccountEvent result) {
    if (call) call(static_cast<int>(result));
  });
}
void LoginManager::LogoutForChannel(LogoutDelegate logoutCallback) {
  logoutDelegate = std::move(logoutCallback);
  KaltoNxoAccount::Logout();
}

// ---- answers. A receiver may ask for the next login at once, so its place is free by then.

void LoginManager::LoginCallback(AccountEvent resultCode, const KaltoNxoUser* user) {
  if (const LoginDelegate waiting = std::exchange(loginDelegate, nullptr))
    waiting(resultCode, user);
  else if (KaltoLocalization::IsWechatChannel())
    Tell(mLoginDelegate, resultCode, user);
  // These shops' players can change their account outside the game, unasked.
  if (KaltoLocalization::IsTXChannel())
    ChannelLoginManager::Instance()->LoginCallback(resultCode, user);
  OnAccountChanged.Invoke();
  if (KaltoLocalization::IsChinaChannel()) return;
  if (resultCode == AccountEvent::Success && user)
    iCloudManager::Instance()->EnterAccount(user->userId);
  LoadCloudForAndroid(resultCode);
}

void LoginManager::LogoutCallback(AccountEvent resultCode) {
  const bool isOut = !IsLogin();  // not when it failed, nor when he is back before a late answer
  if (isOut) {
    AntiAddictionManager::Instance()->Offline(nullptr);
    iCloudManager::Instance()->LeaveAccount();
  }
  if (const LogoutDelegate waiting = std::exchange(logoutDelegate, nullptr))
    waiting(resultCode);
  else if (isOut && (HasLogined() || LoginState::Instance()->LoginSuccessed))  // not told before
    Tell(mLogoutDelegate, resultCode);
  if (isOut) SetHasLogined(false);
  OnAccountChanged.Invoke();
}

void LoginManager::LoginPopupCallback(int resultCode) {
  if (resultCode != 1) return;
  GM::Instance()->updateScore();
  KaltoEventManager::Instance()->PostNotify(KaltoEventKey::SUBMIT_UNLOCK_ACHIEVEMENT);
  KaltoSDKManager::SubmitUser();
}

void LoginManager::LoadCloudForAndroid(AccountEvent resultCode) {
  if (resultCode != AccountEvent::Success || Device::platform() != Platform::Android) return;
  SetHasLogined(true);
  if (!std::exchange(LoginState::Instance()->mIsCloudDataLoaded, true))
    Cloud::Provider().Storage.Load();
  AnimalCaptureCache::SendWaitingPhotos();
}

}  // namespace game
