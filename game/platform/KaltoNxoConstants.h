#pragma once
#include "engine/core/Names.h"
#include "game/Game.h"

namespace game {

// What the publisher's services have in common.
struct KaltoNxoConstants {
  static constexpr int RUSULT_CODE_FAILED = 0, RUSULT_CODE_SUCCESS = 1, RUSULT_CODE_CANCEL = 2,
                       RUSULT_CODE_OMISSIVE = 4;
  static constexpr const char* LOG_TAG = "[kalto-games-sdk] ";
  static constexpr const char *KEY_ERROR_CODE = "code", *KEY_MESSAGE = "msg", *KEY_DATA = "data";
};

NAMED_ENUM(AccountEvent, Fail, Success, Cancel, Fail_Plugin, Fail_NetWork, NeedRealName)
// Other numbers than the general results: 0 is the player's no, 2 the failure.
NAMED_ENUM(PayEvent, PayCannel, PaySuccess, PayFail, PayVerifyFail, PayCustomCode = 205)
NAMED_ENUM(PayType, PayTypeWechat = 1, PayTypeAlipay, PayTypeChannel, PayTypeSMS)
NAMED_ENUM(LoginType, Channel, Device, Google, Kalto, Wechat, Sina, QQ)
NAMED_ENUM(AdEvent, AdEventLoadFail = -1, AdEventClose = 0, AdEventFinish, AdEventClick,
           AdEventLoaded, AdEventShowSuccess, AdEventShowFail, AdEventPurchase)
NAMED_ENUM(GameType, OFFLINE, ONLINE)

// Flags: a share can go to several networks.
enum KaltoSNSType {
  KaltoSNSTypeNone = -1,
  KaltoSNSTypeTencentQQ = 1,
  KaltoSNSTypeWeixinMoments = 2,
  KaltoSNSTypeWeixinContacts = 4,
  KaltoSNSTypeSinaWeibo = 8,
  KaltoSNSTypeFacebook = 16,
  KaltoSNSTypeTwitter = 32,
  KaltoSNSTypeInstagram = 64,
  KaltoSNSTypeAll = 128
};

}  // namespace game
