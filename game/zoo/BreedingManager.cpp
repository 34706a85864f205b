#include "game/zoo/BreedingManager.h"

#include "engine/core/Log.h"
#include "game/animals/Animal.h"
#include "game/progression/ZooAirshipUpgradeManager.h"
#include "game/progression/npsManager.h"

namespace game {

FIELDS(BreedingManager, breedingMaxTime, unlockShipLevel, npsUnlockNode)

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

void BreedingManager::UIResponse(EndGameBreedingState) {
  engine::NotBuilt("BreedingManager::UIResponse");
}

void BreedingManager::FastForwardBreeding(int, bool, bool) {
  engine::NotBuilt("BreedingManager::FastForwardBreeding");
}

void BreedingManager::UpdateBreedingProgress(int) {
  engine::NotBuilt("BreedingManager::UpdateBreedingProgress");
}

void BreedingManager::OnBreedComplete(AnimalVariantMetaBase*) {
  engine::NotBuilt("BreedingManager::OnBreedComplete");
}

void BreedingManager::HandleSuccessfulBreed() {
  engine::NotBuilt("BreedingManager::HandleSuccessfulBreed");
}

Routine BreedingManager::HandleSuccessfulBreedCoroutine() {
  engine::NotBuilt("BreedingManager::HandleSuccessfulBreedCoroutine");
  co_return;
}

AnimalVariantMetaBase* BreedingManager::GetSuccessfulBreedVariant() const {
  engine::NotBuilt("BreedingManager::GetSuccessfulBreedVariant");
  return {};
}

void BreedingManager::ClearSuccessfulBreedVariant() {
  engine::NotBuilt("BreedingManager::ClearSuccessfulBreedVariant");
}

bool BreedingManager::IsBreedingPenUnlocked() const {
  if (npsManager::IsActive()) return npsManager::Instance()->UnlockLevel() >= npsUnlockNode;
  auto* ship = ZooAirshipUpgradeManager::Instance()->GetUpgradeController(ZooAirshipType::REGULAR);
  return ship && ship->GetAirshipUpgradeLevel() >= unlockShipLevel;
}

void BreedingManager::npsOnActiveNodeUnlocked() {
  engine::NotBuilt("BreedingManager::npsOnActiveNodeUnlocked");
}

int BreedingManager::GetBabyCollectionCount() const {
  engine::NotBuilt("BreedingManager::GetBabyCollectionCount");
  return {};
}

int BreedingManager::GetTotalPossibleBabyCount() const {
  engine::NotBuilt("BreedingManager::GetTotalPossibleBabyCount");
  return {};
}

void BreedingManager::LogBredAnimals() { engine::NotBuilt("BreedingManager::LogBredAnimals"); }

}  // namespace game
