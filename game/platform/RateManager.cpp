#include "game/platform/RateManager.h"

#include "engine/core/Log.h"

namespace game {

FIELDS(RateManager)

void RateManager::AddUpGameTimeCount() { NotBuilt("RateManager::AddUpGameTimeCount"); }

void RateManager::CheckIsRate() {
  engine::NotBuilt("RateManager::CheckIsRate");
}

}  // namespace game
