#include "game/zoo/BreedingManager.h"

#include "engine/core/Log.h"
#include "game/animals/Animal.h"

namespace game {

FIELDS(BreedingManager, breedingMaxTime)

void BreedingManager::OnAnimalRidden(Animal*) { NotBuilt("BreedingManager::OnAnimalRidden"); }
void BreedingManager::OnCapture(Animal* animal) {
  if (animal && animal->isBreedingMatch) NotBuilt("BreedingManager::OnCapture");
}
bool BreedingManager::CanCaptureAnimal(const Animal* animal, bool& handled) const {
  if (animal && animal->isBreedingMatch) NotBuilt("BreedingManager::CanCaptureAnimal");
  return handled = false;
}
AnimalVariantMetaBase* BreedingManager::GetCapturedBreedVariant() const {
  NotBuilt("BreedingManager::GetCapturedBreedVariant");
  return {};
}
void BreedingManager::OnSpawnAnimal(Animal*) { NotBuilt("BreedingManager::OnSpawnAnimal"); }

void BreedingManager::OnGameTransition() { NotBuilt("BreedingManager::OnGameTransition"); }
void BreedingManager::OnGameRetry() { NotBuilt("BreedingManager::OnGameRetry"); }
void BreedingManager::OnGameEnd() { NotBuilt("BreedingManager::OnGameEnd"); }
void BreedingManager::OnZooTransition() { NotBuilt("BreedingManager::OnZooTransition"); }
bool BreedingManager::HasSuccessfulBreeds() const {
  NotBuilt("BreedingManager::HasSuccessfulBreeds");
  return {};
}

Routine BreedingManager::EndGameBreedSequence() {
  engine::NotBuilt("BreedingManager::EndGameBreedSequence");
  co_return;
}

int BreedingManager::GetBabiesCollectedInGenus(const AnimalMeta*) const {
  engine::NotBuilt("BreedingManager::GetBabiesCollectedInGenus");
  return {};
}
int BreedingManager::GetPossibleBabiesInGenus(const AnimalMeta*) const {
  engine::NotBuilt("BreedingManager::GetPossibleBabiesInGenus");
  return {};
}
int BreedingManager::GetEndangeredBabiesCollectedInGenus(const AnimalMeta*) const {
  engine::NotBuilt("BreedingManager::GetEndangeredBabiesCollectedInGenus");
  return {};
}

}  // namespace game
