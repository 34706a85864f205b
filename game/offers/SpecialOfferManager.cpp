#include "game/offers/SpecialOfferManager.h"

#include "game/ads_analytics/Report.h"
#include "game/core/KaltoLocalization.h"
#include "game/core/online/OnlineParameter.h"
#include "game/core/save/KaltoPrefs.h"
#include "game/debug/AiListDebugUI.h"
#include "game/offers/AiOfferController.h"
#include "game/offers/AiSaleController.h"
#include "game/offers/OfferPacksChina.h"
#include "game/offers/SpecialSaleController.h"
#include "game/run/GM.h"
#include "game/screens/Shown.h"
#include "game/screens/UIController.h"
#include "game/store/PageTarget.h"

namespace game {

FIELDS(SpecialOfferManager, saleCtr, aiSaleCtr, offerSaleCtr, saleButton)

void SpecialOfferManager::OnCreate() {
  if (KaltoLocalization::IsChinaChannel())
    offerPacks = std::make_shared<OfferPacksChina>();
  else
    offerPacks = std::make_shared<OfferPacks>();
  offerPacks->Initialise();
  freeRewardInfo.Init();
  onlineShopPushData = OnlineDataBase::Create(OnlineParameter::GetShopPushData());
}

// ---- what is on offer

bool SpecialOfferManager::IsOfferActive() const {
  return offerPacks->IsActive() || IsRewardActive();
}
bool SpecialOfferManager::IsRewardActive() const {
  return !offerPacks->IsTimeExired() && freeRewardInfo.IsFreeRewardEnable() &&
         !freeRewardInfo.HasRewardGoods();
}
bool SpecialOfferManager::HasUnlockAreaBundleOpen() const {
  return offerPacks->IsActive() && offerPacks->IsHasUnlockAreaBundle();
}
bool SpecialOfferManager::IsPackActive(const std::string& purchaseId) const {
  OfferPackInfo* row = offerPacks->GetOfferPackInfo(purchaseId);
  return row && !offerPacks->IsTimeExired() && IsOffered(*row) && row->IsCanPurchase();
}
bool SpecialOfferManager::IsPurchased(const std::string& purchaseId) const {
  const OfferPackInfo* row = offerPacks->GetOfferPackInfo(purchaseId);
  return row && (offerPacks->IsOfferPackPurchased(*row) || !row->IsCanPurchase());
}

// ---- the way there

void SpecialOfferManager::ShowSaleButton(bool isNewUserBtn) {
  Show(saleButton, !isNewUserBtn && IsOfferActive());
}

void SpecialOfferManager::ShowDebugAiListUI() {
  if (offerSaleCtr) AiListDebugUI::Show(offerSaleCtr->SavedOffers());
}

std::string SpecialOfferManager::NotificationKey() const {
  return offerPacks->startTime + "-" + offerPacks->endTime;
}
bool SpecialOfferManager::IsSeen() const { return KaltoPrefs::GetInt(NotificationKey()) != 0; }
void SpecialOfferManager::OnEnableOffers() {
  if (IsSeen() || !IsOfferActive()) return;
  KaltoPrefs::SetInt(NotificationKey(), 1);
  KaltoPrefs::Save();
}

bool SpecialOfferManager::IsCanStartGamePush() const {
  return onlineShopPushData.IsEnable() && IsRewardActive() &&
         GM::Instance()->gameState == GameState::Zoo && !offerPacks->IsSalePushDisable();
}
Routine SpecialOfferManager::StartGameNotification() {
  Report("shopOpenedBySale");
  UIController::Instance()->ShowShopAtPage(PageTarget::Sales, false);
  co_return;
}

}  // namespace game
