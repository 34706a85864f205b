#include "game/core/EnergyManager.h"

#include "engine/core/Log.h"

namespace game {

FIELDS(EnergyManager, energyForOpenZoo, energyMaximum, energyDrainRate, playButton, noEnergyButton)

CloudCurrencyInt& EnergyManager::Energy() {
  if (!_energy) _energy.emplace("energy");
  return *_energy;
}

void EnergyManager::EarnEnergy(int, bool) { NotBuilt("EnergyManager::EarnEnergy"); }
void EnergyManager::ClearEnergy() { NotBuilt("EnergyManager::ClearEnergy"); }
int EnergyManager::GetEnergyValue(const std::string&) {
  NotBuilt("EnergyManager::GetEnergyValue");
  return 0;
}
void EnergyManager::OnGameTransition() { NotBuilt("EnergyManager::OnGameTransition"); }
void EnergyManager::OnZooTransition() { NotBuilt("EnergyManager::OnZooTransition"); }
void EnergyManager::OnGameEnd() { NotBuilt("EnergyManager::OnGameEnd"); }
void EnergyManager::UpdateState() { NotBuilt("EnergyManager::UpdateState"); }
void EnergyManager::UpdatePlayButtonState() { NotBuilt("EnergyManager::UpdatePlayButtonState"); }
void EnergyManager::CalculateEnergyDrainRate() {
  NotBuilt("EnergyManager::CalculateEnergyDrainRate");
}
void EnergyManager::OnUpdate() {}

}  // namespace game
