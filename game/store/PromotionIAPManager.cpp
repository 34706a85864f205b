#include "game/store/PromotionIAPManager.h"

#include "engine/core/Log.h"

namespace game {

FIELDS(PromotionIAPManager)

void PromotionIAPManager::PopView() { NotBuilt("PromotionIAPManager::PopView"); }

void PromotionIAPManager::GetPromotionProduct() {
  NotBuilt("PromotionIAPManager::GetPromotionProduct");
}

}  // namespace game
