#pragma once
#include "game/platform/AccountLoginController.h"

namespace game {

// WeChat's own shops. A player who was logged in is so again at the next start.
class WechatLoginController : public AccountLoginController {
 public:
  void StartScreenForKaltoLogin() override;
  void OfflineLogin(bool isMaskDisplay) override;
  void LoginCallback(AccountEvent resultCode, const KaltoNxoUser* user) override;

 protected:
  const char* ExtraOfTourist() const override { return "4"; }
};

}  // namespace game
