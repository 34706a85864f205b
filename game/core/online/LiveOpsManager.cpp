#include "game/core/online/LiveOpsManager.h"

#include "engine/core/Log.h"

namespace game {

FIELDS(LiveOpsManager)

std::string LiveOpsPermanentController::GetReplacePurchaseId(const std::string& purchaseId) const {
  NotBuilt("LiveOpsPermanentController::GetReplacePurchaseId");
  return purchaseId;
}

}  // namespace game
