#pragma once
#include "engine/core/Names.h"
#include "game/platform/KaltoNxoUser.h"

namespace game {

// The account with which a player plays. A tourist has none but the phone.
NAMED_ENUM(WechatLoginType, Tourists, QQ, Wechat)

struct WechatLoginUtils {
  static WechatLoginType GetLoginTypeByThirdPartyChannel(ThirdLoginChannel channel) {
    return channel == ThirdLoginChannel::WECHAT ? WechatLoginType::Wechat
           : channel == ThirdLoginChannel::QQ   ? WechatLoginType::QQ
                                                : WechatLoginType::Tourists;
  }
  static ThirdLoginChannel GetThirdLoginChannelByLoginType(WechatLoginType type) {
    return type == WechatLoginType::Wechat ? ThirdLoginChannel::WECHAT
           : type == WechatLoginType::QQ   ? ThirdLoginChannel::QQ
                                           : ThirdLoginChannel::UNKNOWN;
  }
};

}  // namespace game
