#pragma once
#include <string>

#include "game/Game.h"

namespace game {

// Which edition runs: the global one, or one for a Chinese shop. The shop's code that the phone
// reports settles it, on the splash screen or when it is first asked for.
class KaltoLocalization {
 public:
  static constexpr const char *CHANNEL_APP_STORE = "AppStore", *CHANNEL_GOOGLE = "GooglePlay",
                              *CHANNEL_CMCC = "CMCC", *CHANNEL_CT = "CT", *CHANNEL_CU = "CU",
                              *CHANNEL_TXWX = "TXWX", *CHANNEL_TXWXYXDT = "TXWXYXDT",
                              *CHANNEL_XIAOMI = "XIAOMI", *CHANNEL_CMMM = "CMMM",
                              *CHANNEL_4399 = "4399", *CHANNEL_Kalto = "Kalto",
                              *CHANNEL_OPPO = "OPPO", *CHANNEL_TXYYB = "TXYYB", *CHANNEL_HW = "HW",
                              *CHANNEL_TXQQLLQ = "TXQQLLQ", *CHANNEL_TXQQGJ = "TXQQGJ",
                              *CHANNEL_VIVO = "vivo", *CHANNEL_BaiduLy = "BaiduLy";

  static void initLocalization();

  static const std::string& ChannelCode();
  static bool IsChinaChannel();  // any shop but the global one

  // Texts that only the Chinese editions have; empty for an unknown key.
  static std::string GetStringWithKey(const std::string& key);

  // All but the first are false in the global edition.
  static bool IsGoogleChannel() { return !IsChinaChannel(); }
  static bool IsOperators() { return Is(CHANNEL_CMCC) || Is(CHANNEL_CT) || Is(CHANNEL_CU); }
  static bool IsUnicomChannel() { return Is(CHANNEL_CU); }
  static bool IsTXWXChannel() { return Is(CHANNEL_TXWX); }
  static bool IsTXWXYXDTChannel() { return Is(CHANNEL_TXWXYXDT); }
  static bool IsWechatChannel() { return IsTXWXChannel() || IsTXWXYXDTChannel(); }
  static bool IsXiaoMiChannel() { return Is(CHANNEL_XIAOMI); }
  static bool IsCMMMChannnel() { return Is(CHANNEL_CMMM); }
  static bool Is4399Channel() { return Is(CHANNEL_4399); }
  static bool IsOppoChannel() { return Is(CHANNEL_OPPO); }
  static bool IsTXYYBChannel() { return Is(CHANNEL_TXYYB); }
  static bool IsHWChannel() { return Is(CHANNEL_HW); }
  static bool IsTXQQLLQChannel() { return Is(CHANNEL_TXQQLLQ); }
  static bool IsTXQQGJChannel() { return Is(CHANNEL_TXQQGJ); }
  static bool IsTXChannel() { return IsTXYYBChannel() || IsTXQQGJChannel() || IsTXQQLLQChannel(); }
  static bool IsVIVOChannel() { return Is(CHANNEL_VIVO); }
  static bool IsBaiduLyChannel() { return Is(CHANNEL_BaiduLy); }

 private:
  static bool Is(const char* code);  // a Chinese edition of just this shop
};

}  // namespace game
