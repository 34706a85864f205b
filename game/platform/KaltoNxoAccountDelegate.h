#pragma once
#include <functional>

#include "engine/core/Json.h"
#include "game/platform/KaltoNxoConstants.h"

namespace game {

struct KaltoNxoUser;

// Takes the account service's answers out of those of the publisher's SDK.
struct KaltoNxoAccountDelegate {
  static constexpr int KaltoNxoSDK_ResulType_Login = 3001, KaltoNxoSDK_ResulType_Logout = 3002,
                       KaltoNxoSDK_ResulType_ChangeAccount = 3003,
                       KaltoNxoSDK_ResulType_Regist = 3004;

  using UserReceiver = std::function<void(AccountEvent resultCode, const KaltoNxoUser* user)>;
  using Receiver = std::function<void(AccountEvent resultCode)>;
  static inline UserReceiver _loginDelegate, _switchAccountDelegate;  // the user can be missing
  static inline Receiver _logoutDelegate, _registDelegate;

  static void Callback(int flag, int resultCode, const Json& obj);
};

}  // namespace game
