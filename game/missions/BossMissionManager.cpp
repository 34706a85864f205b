#include "game/missions/BossMissionManager.h"

#include "engine/core/Log.h"

namespace game {

FIELDS(BossMissionManager)

bool BossMissionManager::bossMissionActivated() const {
  NotBuilt("BossMissionManager::bossMissionActivated");
  return false;
}
int BossMissionManager::bossMissionLevelID() const {
  NotBuilt("BossMissionManager::bossMissionLevelID");
  return 0;
}
Area BossMissionManager::bossMissionWorld() const {
  NotBuilt("BossMissionManager::bossMissionWorld");
  return Area::Savannah;
}

std::string BossMissionManager::startingAnimalId() const {
  NotBuilt("BossMissionManager::startingAnimalId");
  return {};
}

void BossMissionManager::DeactivateBossMission() {
  NotBuilt("BossMissionManager::DeactivateBossMission");
}
CloudInt& BossMissionManager::bossMissionCount() {
  if (!bossMissionCount_) bossMissionCount_.emplace("bossMissionCount", PersistenceType::Highest);
  return *bossMissionCount_;
}

bool BossMissionManager::IsBossAnimal(const AnimalVariantMetaBase*) const {
  engine::NotBuilt("BossMissionManager::IsBossAnimal");
  return {};
}

}  // namespace game
