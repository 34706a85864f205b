#include "game/zoo/KaltoDataManager.h"

#include "engine/core/Log.h"

namespace game {

FIELDS(KaltoDataManager)

bool KaltoDataManager::IsFinishGuideOpenBusiness() {
  NotBuilt("KaltoDataManager::IsFinishGuideOpenBusiness");
  return {};
}

}  // namespace game
