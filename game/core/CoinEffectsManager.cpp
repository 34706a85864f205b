#include "game/core/CoinEffectsManager.h"

#include "engine/core/Log.h"

namespace game {

FIELDS(CoinEffectsManager)

void CoinEffectsManager::SpawnCurrency(float, Vec3, const std::string&, bool) {
  NotBuilt("CoinEffectsManager::SpawnCurrency");
}

}  // namespace game
