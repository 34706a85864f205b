#include "game/offers/GiftManager.h"

#include "engine/core/Log.h"

namespace game {

FIELDS(GiftManager)

bool GiftManager::PurchaseSuccess(const std::string&, int) {
  NotBuilt("GiftManager::PurchaseSuccess");
  return false;
}

}  // namespace game
