#include "game/offers/RechargeGiftManager.h"

#include "engine/core/Log.h"

namespace game {

FIELDS(RechargeGiftManager)

void RechargeGiftManager::OnZooTransition() { NotBuilt("RechargeGiftManager::OnZooTransition"); }

}  // namespace game
