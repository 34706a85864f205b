#include "game/core/EnergyManager.h"

#include "engine/core/Log.h"

namespace game {

FIELDS(EnergyManager)

void EnergyManager::OnGameTransition() { NotBuilt("EnergyManager::OnGameTransition"); }
void EnergyManager::OnZooTransition() { NotBuilt("EnergyManager::OnZooTransition"); }
void EnergyManager::OnGameEnd() { NotBuilt("EnergyManager::OnGameEnd"); }

}  // namespace game
