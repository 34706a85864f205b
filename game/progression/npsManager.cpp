#include "game/progression/npsManager.h"

#include "engine/core/Log.h"

namespace game {

FIELDS(npsManager)

bool npsManager::IsActive() {
  NotBuilt("npsManager::IsActive");
  return false;
}
bool npsManager::IsAnimalUnlocked(GenusName) const {
  NotBuilt("npsManager::IsAnimalUnlocked");
  return {};
}
bool npsManager::IsAnimalVariantUnlocked(const AnimalVariantMetaBase*) const {
  NotBuilt("npsManager::IsAnimalVariantUnlocked");
  return {};
}

}  // namespace game
