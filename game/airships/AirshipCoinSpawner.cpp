#include "game/airships/AirshipCoinSpawner.h"

#include "engine/core/Log.h"
namespace game {

FIELDS(AirshipCoinSpawner)

void AirshipCoinSpawner::SpawnCoin() { engine::NotBuilt("AirshipCoinSpawner::SpawnCoin"); }

void AirshipCoinSpawner::PackupCoins() { engine::NotBuilt("AirshipCoinSpawner::PackupCoins"); }

bool AirshipCoinSpawner::CheckForCoinClicks(Vec3) {
  engine::NotBuilt("AirshipCoinSpawner::CheckForCoinClicks");
  return {};
}

Routine AirshipCoinSpawner::MoveCoinToCurrency(Ref<SceneObject>) {
  engine::NotBuilt("AirshipCoinSpawner::MoveCoinToCurrency");
  co_return;
}

}  // namespace game
