#pragma once
#include <functional>
#include <memory>

#include "game/core/Singleton.h"
#include "game/platform/LoginControllerBase.h"

namespace game {

// Logs the player in at a Chinese shop, in the way of that shop. Elsewhere it does nothing.
class ChannelLoginManager : public Singleton<ChannelLoginManager> {
  COMPONENT(ChannelLoginManager, Singleton<ChannelLoginManager>)
 public:
  static bool IsNeedLogin();
  static bool IsEnableLoginUI();  // the player logs in before the start menu, on a screen for it
  static bool IsForceLogin();     // nobody plays without
  bool IsWechatLoginType(WechatLoginType type) const;
  WechatLoginType GetWechatLoginType() const;

  void StartScreen();  // the game's scene is ready
  void GoToMainMenu();
  void Login(SceneObject* obj, bool isMaskDisplay);
  void WechatLogin(WechatLoginType type, SceneObject* obj);
  // Before a purchase; `completion` runs once if it succeeds.
  void OfflineLogin(bool isMaskDisplay, std::function<void()> completion);
  void OfflineLoginEnds(bool success);
  void Logout();
  bool BackHandle();  // true: the back key was for the login screen

  void LoginCallback(AccountEvent resultCode, const KaltoNxoUser* user);
  void LogoutCallback(AccountEvent resultCode);

 protected:
  void OnCreate() override;

 private:
  std::unique_ptr<LoginControllerBase> loginController;
  std::function<void()> offlineCompletion_;
};

}  // namespace game
