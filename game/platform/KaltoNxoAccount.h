#pragma once
#include <string>

#include "game/platform/KaltoNxoAccountDelegate.h"

namespace game {

// The player's account at the shop or the publisher. Answers go to the receivers set here.
class KaltoNxoAccount {
 public:
  static void Login(LoginType loginType, const std::string& extra);
  static void Logout();
  static void SwitchAccount(LoginType loginType, const std::string& extra);
  static bool IsLogin();
  static void SubmitUser(const KaltoNxoUser& user);
  static void GameCenterInit() {}  // only other phones have one

  static void SetLoginDelegate(KaltoNxoAccountDelegate::UserReceiver receiver);
  static void SetLogoutDelegate(KaltoNxoAccountDelegate::Receiver receiver);
  static void SetSwitchAccountDelegate(KaltoNxoAccountDelegate::UserReceiver receiver);
  static void SetRegistDelegate(KaltoNxoAccountDelegate::Receiver receiver);
};

}  // namespace game
