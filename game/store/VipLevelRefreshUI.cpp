#include "game/store/VipLevelRefreshUI.h"

#include "game/ads_analytics/Report.h"
#include "game/core/FormatText.h"
#include "game/core/KaltoEventManager.h"
#include "game/screens/ButtonFlash.h"
#include "game/screens/Shown.h"
#include "game/screens/UIController.h"
#include "game/screens/UIPopupManager.h"
#include "game/store/VipManager.h"
#include "game/store/VipUIController.h"

namespace game {

FIELDS(VipLevelRefreshUI, vipText, notification, buttonFlash)
HANDLERS(VipLevelRefreshUI, OnVipClick, OnShopCheckClick)

void VipLevelRefreshUI::OnCreate() {
  auto* bus = KaltoEventManager::Instance();
  bus->Register(KaltoEventKey::REFRESH_HOME_VIP, this, &VipLevelRefreshUI::RefreshLevel);
  bus->Register(KaltoEventKey::REFRESH_VIP_REWARD_STATE, this,
                &VipLevelRefreshUI::RefreshNotification);
}
void VipLevelRefreshUI::OnDestroy() {
  auto* bus = KaltoEventManager::Instance();
  bus->UnRegister(KaltoEventKey::REFRESH_HOME_VIP, this, &VipLevelRefreshUI::RefreshLevel);
  bus->UnRegister(KaltoEventKey::REFRESH_VIP_REWARD_STATE, this,
                  &VipLevelRefreshUI::RefreshNotification);
}

void VipLevelRefreshUI::RefreshLevel() {
  if (vipText)
    vipText->SetText(
        FormatTerm("vipLevelButton", {VipManager::Instance()->vipUserData.GetCurrentVipLevel()}));
  RefreshNotification();
}
void VipLevelRefreshUI::RefreshNotification() {
  const bool waits = VipManager::Instance()->IsActiveRewardTip();
  Show(notification, waits);
  if (buttonFlash) buttonFlash->SetEnabled(waits);
}

void VipLevelRefreshUI::OnVipClick() {
  VipManager::Instance()->vipUIMgr()->ShowMainUI();
  Report("vipOpened");
}
void VipLevelRefreshUI::OnShopCheckClick() {
  UIPopupManager::Instance()->IsSkipCurrentPopup = true;
  UIController::Instance()->HideShop();
  VipManager::Instance()->vipUIMgr()->ShowMainUI();
  Report("vipOpenedFromShop");
}

}  // namespace game
