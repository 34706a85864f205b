#include "game/offers/SpecialOfferManager.h"

#include "engine/core/Log.h"
#include "game/offers/AiSaleController.h"

namespace game {

FIELDS(SpecialOfferManager)

bool SpecialOfferManager::OnPurchaseCallback(const std::string&, PayType, const ProductData&,
                                             const std::string&, OfferPackType) {
  NotBuilt("SpecialOfferManager::OnPurchaseCallback");
  return false;
}
bool SpecialOfferManager::IsOfferActive() const {
  NotBuilt("SpecialOfferManager::IsOfferActive");
  return false;
}
bool SpecialOfferManager::HasUnlockAreaBundleOpen() const {
  NotBuilt("SpecialOfferManager::HasUnlockAreaBundleOpen");
  return false;
}
void SpecialOfferManager::OnEnableOffers() { NotBuilt("SpecialOfferManager::OnEnableOffers"); }
void SpecialOfferManager::ClearFreeRewardModel() {
  NotBuilt("SpecialOfferManager::ClearFreeRewardModel");
}
OfferPackType SpecialOfferManager::GetOfferPackType(const std::string&) const {
  NotBuilt("SpecialOfferManager::GetOfferPackType");
  return OfferPackType::None;
}

bool SpecialOfferManager::IsCanStartGamePush() {
  engine::NotBuilt("SpecialOfferManager::IsCanStartGamePush");
  return {};
}
Routine SpecialOfferManager::StartGameNotification() {
  engine::NotBuilt("SpecialOfferManager::StartGameNotification");
  co_return;
}

void SpecialOfferManager::ShowSaleButton(bool) {
  engine::NotBuilt("SpecialOfferManager::ShowSaleButton");
}

bool SpecialOfferManager::IsPackActive(const std::string&) const {
  engine::NotBuilt("SpecialOfferManager::IsPackActive");
  return {};
}
void SpecialOfferManager::SetNotificationKey() {
  NotBuilt("SpecialOfferManager::SetNotificationKey");
}

}  // namespace game
