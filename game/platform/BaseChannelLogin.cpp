#include "game/platform/BaseChannelLogin.h"

#include "game/core/KaltoEventKey.h"
#include "game/core/KaltoEventManager.h"
#include "game/platform/ChannelLoginManager.h"
#include "game/platform/KaltoDialogUI.h"
#include "game/platform/KaltoSDKManager.h"

namespace game {

FIELDS(BaseChannelLogin)
HANDLERS(BaseChannelLogin, OnLoginClick, OnLogoutClick)

void BaseChannelLogin::OnLoginClick() {
  if (KaltoSDKManager::HasNetwork())
    ChannelLoginManager::Instance()->Login(object(), true);
  else
    KaltoEventManager::Instance()->PostNotify(KaltoEventKey::SHOW_NETWORK_ERROR_DIALOG);
}

void BaseChannelLogin::OnLogoutClick() {
  KaltoDialogUI::ShowMessageDialog("确认退出登录？", "确定", "取消", [](int code) {
    if (code == 1) ChannelLoginManager::Instance()->Logout();
  });
}

}  // namespace game
