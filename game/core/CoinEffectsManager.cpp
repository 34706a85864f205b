#include "game/core/CoinEffectsManager.h"

#include "engine/core/Log.h"

namespace game {

FIELDS(CoinEffectsManager, currencies, addDelay, baseRunSpeed)

void CoinEffectsManager::OnCreate() {}

void CoinEffectsManager::SpawnCurrency(float, Vec3, const std::string&, bool) {
  NotBuilt("CoinEffectsManager::SpawnCurrency");
}

}  // namespace game
