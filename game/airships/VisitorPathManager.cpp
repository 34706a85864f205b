#include "game/airships/VisitorPathManager.h"

#include "engine/core/Log.h"

namespace game {

FIELDS(VisitorPathManager)

void VisitorPathManager::SetupPunters(int) { engine::NotBuilt("VisitorPathManager::SetupPunters"); }

Routine VisitorPathManager::SetupPuntersCoroutine(int, int) {
  engine::NotBuilt("VisitorPathManager::SetupPuntersCoroutine");
  co_return;
}

void VisitorPathManager::PackupPunters(bool) {
  engine::NotBuilt("VisitorPathManager::PackupPunters");
}

void VisitorPathManager::RebuildPath() { engine::NotBuilt("VisitorPathManager::RebuildPath"); }

void VisitorPathManager::SpawnCarriages() {
  engine::NotBuilt("VisitorPathManager::SpawnCarriages");
}

void VisitorPathManager::SpawnPunters(int, int) {
  engine::NotBuilt("VisitorPathManager::SpawnPunters");
}

Routine VisitorPathManager::SpawnPuntersCoroutine(int, int) {
  engine::NotBuilt("VisitorPathManager::SpawnPuntersCoroutine");
  co_return;
}

bool VisitorPathManager::GetSpecialTourActive() const {
  engine::NotBuilt("VisitorPathManager::GetSpecialTourActive");
  return {};
}

void VisitorPathManager::SpawnCurrency() { engine::NotBuilt("VisitorPathManager::SpawnCurrency"); }

}  // namespace game
