#include "game/store/VipMainUI.h"

#include "game/ads_analytics/Report.h"
#include "game/ads_analytics/SwrveAnalyitcs.h"
#include "game/ads_analytics/SwrveDeepLinkConstants.h"
#include "game/core/KaltoEventManager.h"
#include "game/screens/UIController.h"
#include "game/screens/UIPopupManager.h"
#include "game/store/PageTarget.h"
#include "game/store/VipManager.h"
#include "game/store/VipUIController.h"

namespace game {

FIELDS(VipMainUI, vipLevelTxt)
HANDLERS(VipMainUI, OnBackClick, OnShopClick, OnPlusToShopClick)

void VipMainUI::OnCreate() {
  KaltoEventManager::Instance()->Register(KaltoEventKey::REFRESH_VIP_SELECT, this,
                                          &VipMainUI::OnSelect);
  KaltoEventManager::Instance()->Register(KaltoEventKey::REFRESH_HOME_VIP, this,
                                          &VipMainUI::RefreshLevel);
}
void VipMainUI::OnDestroy() {
  KaltoEventManager::Instance()->UnRegister(KaltoEventKey::REFRESH_VIP_SELECT, this,
                                            &VipMainUI::OnSelect);
  KaltoEventManager::Instance()->UnRegister(KaltoEventKey::REFRESH_HOME_VIP, this,
                                            &VipMainUI::RefreshLevel);
}
void VipMainUI::RefreshLevel() {  // a payment may come late
  vipLevelTxt->SetText(std::to_string(VipManager::Instance()->vipUserData.GetCurrentVipLevel()));
}

void VipMainUI::OnSelect(const EventData* data) {
  const auto* level = EventDataUtils::GetValue<const VipData*>(data, nullptr);
  if (level && !level->IsUnlockVip())
    trigerDeeplink = SwrveDeepLinkConstants::TRIGER_DEEPLINK_VIP_COIN;
}

void VipMainUI::OnBackClick() {
  const std::string campaign = trigerDeeplink;
  VipManager::Instance()->vipUIMgr()->HideMainUI();
  const auto popups = UIPopupManager::Instance();
  if (popups->IsSkipCurrentPopup) popups->ResumeContinuePopupExecute();
  if (!campaign.empty()) SwrveAnalyitcs::TrigerDeeplink(campaign);
}

void VipMainUI::GoToShop() {
  UIPopupManager::Instance()->IsSkipCurrentPopup = false;  // news that waits comes after the shop
  UIController::Instance()->ShowShopAtPage(PageTarget::Coins, false);
  VipManager::Instance()->vipUIMgr()->HideMainUI();
  VipManager::Instance()->vipUserData.IsVipSwitchToShop = true;
}
void VipMainUI::OnShopClick() {
  trigerDeeplink.clear();
  Report("vipToShop");
  GoToShop();
}
void VipMainUI::OnPlusToShopClick() { GoToShop(); }

}  // namespace game
