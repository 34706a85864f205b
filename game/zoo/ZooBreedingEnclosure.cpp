#include "game/zoo/ZooBreedingEnclosure.h"

#include "engine/core/Log.h"
namespace game {

FIELDS(ZooBreedingEnclosure)

void ZooBreedingEnclosure::CheckForSuccessfulBreed() {
  engine::NotBuilt("ZooBreedingEnclosure::CheckForSuccessfulBreed");
}

void ZooBreedingEnclosure::ClearEnclosureOfAnimals() {
  engine::NotBuilt("ZooBreedingEnclosure::ClearEnclosureOfAnimals");
}

BabyAnimal* ZooBreedingEnclosure::GetBabyInEnclosure(ZooEnclosureSection*,
                                                     const AnimalVariantMetaBase*) {
  engine::NotBuilt("ZooBreedingEnclosure::GetBabyInEnclosure");
  return {};
}

void ZooBreedingEnclosure::SetupEnclosureDisplay() {
  engine::NotBuilt("ZooBreedingEnclosure::SetupEnclosureDisplay");
}

void ZooBreedingEnclosure::OnSelected() { engine::NotBuilt("ZooBreedingEnclosure::OnSelected"); }

void ZooBreedingEnclosure::OnDeselected() {
  engine::NotBuilt("ZooBreedingEnclosure::OnDeselected");
}

Routine ZooBreedingEnclosure::SpawnInitialAnimals() {
  engine::NotBuilt("ZooBreedingEnclosure::SpawnInitialAnimals");
  co_return;
}

void ZooBreedingEnclosure::OnUpdate() { engine::NotBuilt("ZooBreedingEnclosure::OnUpdate"); }

}  // namespace game
