#include "game/platform/WechatChannelLogin.h"

#include "game/core/KaltoLocalization.h"
#include "game/platform/ChannelLoginManager.h"

namespace game {

FIELDS(WechatChannelLogin, loginScreen, account, loginButton)
HANDLERS(WechatChannelLogin, login)

void WechatChannelLogin::OnCreate() {
  if (KaltoLocalization::IsTXWXYXDTChannel() && account != WechatLoginType::QQ && loginButton)
    loginButton->SetActive(false);
}
void WechatChannelLogin::login() {
  ChannelLoginManager::Instance()->WechatLogin(account, loginScreen.get());
}

}  // namespace game
