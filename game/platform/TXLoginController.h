#pragma once
#include "game/platform/AccountLoginController.h"

namespace game {

// Tencent's other shops. A zoo from before there were accounts may be taken over into one.
class TXLoginController : public AccountLoginController {
 public:
  void EnterStartScreen() override;
  void LoginCallback(AccountEvent resultCode, const KaltoNxoUser* user) override;

 protected:
  const char* ExtraOfTourist() const override { return "0"; }

 private:
  static void MergeOldData();
};

}  // namespace game
