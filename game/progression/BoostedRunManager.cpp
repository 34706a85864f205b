#include "game/progression/BoostedRunManager.h"

#include "engine/core/Log.h"

namespace game {

FIELDS(BoostedRunManager)

bool BoostedRunManager::IsUnlocked() const {
  NotBuilt("BoostedRunManager::IsUnlocked");
  return false;
}

int BoostedRunManager::TicketCount() const {
  NotBuilt("BoostedRunManager::TicketCount");
  return 0;
}

void BoostedRunManager::EarnTickets(int) { NotBuilt("BoostedRunManager::EarnTickets"); }

bool BoostedRunManager::IsBoostActive() const {
  NotBuilt("BoostedRunManager::IsBoostActive");
  return false;
}
void BoostedRunManager::OnPlayerReset() { NotBuilt("BoostedRunManager::OnPlayerReset"); }
float BoostedRunManager::RareAnimalSpawnChanceBoostedScale() const {
  NotBuilt("BoostedRunManager::RareAnimalSpawnChanceBoostedScale");
  return 1;
}
float BoostedRunManager::GlobalRareAnimalSpawnChanceScale() const {
  NotBuilt("BoostedRunManager::GlobalRareAnimalSpawnChanceScale");
  return 1;
}

void BoostedRunManager::OnGameToZoo() { NotBuilt("BoostedRunManager::OnGameToZoo"); }

void BoostedRunManager::SetBoostState(bool) {
  engine::NotBuilt("BoostedRunManager::SetBoostState");
}

void BoostedRunManager::Initialise() { NotBuilt("BoostedRunManager::Initialise"); }

}  // namespace game
