#include "game/offers/TraderManager.h"

#include "engine/core/Log.h"

namespace game {

FIELDS(TraderManager, animalDisplayPlatformPrefab)

void TraderManager::OnZooTransition() { NotBuilt("TraderManager::OnZooTransition"); }
void TraderManager::OnZooUpgrade() { NotBuilt("TraderManager::OnZooUpgrade"); }

bool TraderManager::OnPurchaseComplete(const std::string&) {
  NotBuilt("TraderManager::OnPurchaseComplete");
  return false;
}
void TraderManager::AddAnimalByAnimalId(const std::string&) {
  NotBuilt("TraderManager::AddAnimalByAnimalId");
}

bool TraderManager::IsTraderUnlocked() const {
  engine::NotBuilt("TraderManager::IsTraderUnlocked");
  return {};
}

void TraderManager::Initialise() { NotBuilt("TraderManager::Initialise"); }

}  // namespace game
