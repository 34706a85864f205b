#include "game/zoo/BreedingData.h"

#include "engine/core/Log.h"
namespace game {

CloudString& BreedingItemData::activeBreedId() {
  if (!activeBreedId_) activeBreedId_.emplace(activeBreedIdKey, PersistenceType::Latest);
  return *activeBreedId_;
}

bool BreedingItemData::IsOpen() const {
  engine::NotBuilt("BreedingItemData::IsOpen");
  return {};
}

bool BreedingItemData::IsCanBreeding() {
  engine::NotBuilt("BreedingItemData::IsCanBreeding");
  return {};
}

void BreedingItemData::Breeding(AnimalVariantMetaBase*) {
  engine::NotBuilt("BreedingItemData::Breeding");
}

void BreedingItemData::ClearBreedingData() {
  engine::NotBuilt("BreedingItemData::ClearBreedingData");
}

bool BreedingItemData::UpdateBreedingData() {
  engine::NotBuilt("BreedingItemData::UpdateBreedingData");
  return {};
}

bool BreedingItemData::UpdateBreedingProgress() {
  engine::NotBuilt("BreedingItemData::UpdateBreedingProgress");
  return {};
}

void BreedingItemData::ReduceTime(int) { engine::NotBuilt("BreedingItemData::ReduceTime"); }

int BreedingItemData::GetBreedingTime() const {
  engine::NotBuilt("BreedingItemData::GetBreedingTime");
  return {};
}

int BreedingItemData::GetBreedingTimeRemaining() const {
  engine::NotBuilt("BreedingItemData::GetBreedingTimeRemaining");
  return {};
}

int BreedingItemData::GetBreedingPassTime() const {
  engine::NotBuilt("BreedingItemData::GetBreedingPassTime");
  return {};
}

float BreedingItemData::GetBreedingTimeProgress() const {
  engine::NotBuilt("BreedingItemData::GetBreedingTimeProgress");
  return {};
}

int BreedingItemData::GetFastForwardCost() const {
  engine::NotBuilt("BreedingItemData::GetFastForwardCost");
  return {};
}

void BreedingData::Breeding(AnimalVariantMetaBase*) { engine::NotBuilt("BreedingData::Breeding"); }

void BreedingData::CancelBreedData(int) { engine::NotBuilt("BreedingData::CancelBreedData"); }

int BreedingData::GetCurrentCanBreedCount() {
  engine::NotBuilt("BreedingData::GetCurrentCanBreedCount");
  return {};
}

int BreedingData::GetBreedCountMax() {
  engine::NotBuilt("BreedingData::GetBreedCountMax");
  return {};
}

int BreedingData::GetBreedingCount() {
  engine::NotBuilt("BreedingData::GetBreedingCount");
  return {};
}

bool BreedingData::IsActiveBreedVariant(const AnimalVariantMetaBase*) {
  engine::NotBuilt("BreedingData::IsActiveBreedVariant");
  return {};
}

bool BreedingData::IsActiveBreedGenusName(GenusName) {
  engine::NotBuilt("BreedingData::IsActiveBreedGenusName");
  return {};
}

bool BreedingData::IsBreedingActive(int) {
  engine::NotBuilt("BreedingData::IsBreedingActive");
  return {};
}

bool BreedingData::HasBreedingActive() {
  engine::NotBuilt("BreedingData::HasBreedingActive");
  return {};
}

AnimalVariantMetaBase* BreedingData::GetActiveBreedVariant(int) {
  engine::NotBuilt("BreedingData::GetActiveBreedVariant");
  return {};
}

BreedingItemData* BreedingData::GetBreedingItem(int) {
  engine::NotBuilt("BreedingData::GetBreedingItem");
  return {};
}

void BreedingData::OnZooTransition() { engine::NotBuilt("BreedingData::OnZooTransition"); }

void BreedingData::UpdateBreedingProgress() {
  engine::NotBuilt("BreedingData::UpdateBreedingProgress");
}

}  // namespace game
