#include "game/offers/RechargeGiftManager.h"

#include "engine/core/Log.h"

namespace game {

FIELDS(RechargeGiftManager)

void RechargeGiftManager::UpdateRechargeData(const ProductData&) {
  NotBuilt("RechargeGiftManager::UpdateRechargeData");
}

void RechargeGiftManager::OnZooTransition() { NotBuilt("RechargeGiftManager::OnZooTransition"); }

bool RechargeGiftManager::IsCanPush() {
  engine::NotBuilt("RechargeGiftManager::IsCanPush");
  return {};
}
Routine RechargeGiftManager::OnZooTransitionPush() {
  engine::NotBuilt("RechargeGiftManager::OnZooTransitionPush");
  co_return;
}
bool RechargeGiftManager::HasExpireGift() {
  engine::NotBuilt("RechargeGiftManager::HasExpireGift");
  return {};
}
Routine RechargeGiftManager::OnGameStart() {
  engine::NotBuilt("RechargeGiftManager::OnGameStart");
  co_return;
}

}  // namespace game
