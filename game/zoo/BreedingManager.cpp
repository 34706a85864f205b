#include "game/zoo/BreedingManager.h"

#include "engine/core/Log.h"
namespace game {

FIELDS(BreedingManager, breedingMaxTime)

void BreedingManager::OnAnimalRidden(Animal*) { NotBuilt("BreedingManager::OnAnimalRidden"); }
AnimalVariantMetaBase* BreedingManager::GetCapturedBreedVariant() const {
  NotBuilt("BreedingManager::GetCapturedBreedVariant");
  return {};
}
void BreedingManager::OnSpawnAnimal(Animal*) { NotBuilt("BreedingManager::OnSpawnAnimal"); }

}  // namespace game
