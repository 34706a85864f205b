#include "game/offers/SpecialOfferManager.h"

#include "engine/core/Log.h"
#include "game/offers/AiOfferController.h"
#include "game/offers/AiSaleController.h"
#include "game/offers/SpecialSaleController.h"

namespace game {

FIELDS(SpecialOfferManager, saleCtr, aiSaleCtr, offerSaleCtr)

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
