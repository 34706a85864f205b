#include "game/platform/RateManager.h"

#include "engine/core/Log.h"

namespace game {

FIELDS(RateManager)

void RateManager::AddUpGameTimeCount() { NotBuilt("RateManager::AddUpGameTimeCount"); }

}  // namespace game
