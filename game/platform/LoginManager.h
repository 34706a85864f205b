#pragma once
#include <functional>
#include <string>

#include "engine/core/Callbacks.h"
#include "game/core/Singleton.h"
#include "game/platform/KaltoNxoAccountDelegate.h"

namespace game {

// The one place that logs the player in and out, and that hears what becomes of it.
class LoginManager : public Singleton<LoginManager> {
  COMPONENT(LoginManager, Singleton<LoginManager>)
 public:
  using LoginDelegate = KaltoNxoAccountDelegate::UserReceiver;  // the user can be missing
  using LogoutDelegate = KaltoNxoAccountDelegate::Receiver;
  using ResultDelegate = std::function<void(int resultCode)>;  // 1: success

  // ---- the global edition
  // By itself it only logs in who has done so before, or has started the game often enough.
  void Login(ResultDelegate loginDelegate, bool autoLogin);
  void Logout(ResultDelegate logoutDelegate);
  void LoginPopupCallback(int resultCode);

  // ---- the Chinese editions
  void Login(LoginType loginType, const std::string& extra, LoginDelegate loginCallback);
  // The notices for minors don't hear of this one.
  void LoginForWechatChannel(LoginType loginType, const std::string& extra,
                             LoginDelegate loginCallback);
  void LogoutForChannel(LogoutDelegate logoutCallback);
  // Hear what nobody has asked for.
  LoginDelegate mLoginDelegate;
  LogoutDelegate mLogoutDelegate;

  static bool IsLogin();
  static bool IsNeedLogin();  // the game was started often enough without one
  static bool HasLogined();   // on this phone, at any time
  static void SetHasLogined(bool hasLogined);

  Callbacks OnAccountChanged;  // somebody may have logged in or out

  // ---- the account service's answers
  void LoginCallback(AccountEvent resultCode, const KaltoNxoUser* user);
  void LogoutCallback(AccountEvent resultCode);

 protected:
  void OnCreate() override;

 private:
  void LoadCloudForAndroid(AccountEvent resultCode);
  LoginDelegate loginDelegate;  // of the request under way
  LogoutDelegate logoutDelegate;
};

}  // namespace game
