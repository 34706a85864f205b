#include "game/zoo/ZooSpecialEnclosure.h"

#include "engine/core/Log.h"
namespace game {

FIELDS(ZooSpecialEnclosure)

void ZooSpecialEnclosure::UpdateBuiltStatus() {
  engine::NotBuilt("ZooSpecialEnclosure::UpdateBuiltStatus");
}

void ZooSpecialEnclosure::RefreshAnimal() {
  engine::NotBuilt("ZooSpecialEnclosure::RefreshAnimal");
}

void ZooSpecialEnclosure::ProcessAnimal(AnimalVariantMetaBase*) {
  engine::NotBuilt("ZooSpecialEnclosure::ProcessAnimal");
}

void ZooSpecialEnclosure::AddAnimalToEnclosute(AnimalVariantMetaBase*) {
  engine::NotBuilt("ZooSpecialEnclosure::AddAnimalToEnclosute");
}

void ZooSpecialEnclosure::SetupEnclosureDisplay() {
  engine::NotBuilt("ZooSpecialEnclosure::SetupEnclosureDisplay");
}

void ZooSpecialEnclosure::AnimalAdded() { engine::NotBuilt("ZooSpecialEnclosure::AnimalAdded"); }

void ZooSpecialEnclosure::SpawnAnimalImmediate(ZooAnimal*&, BabyAnimal*&, AnimalVariantMetaBase*,
                                               int, bool) {
  engine::NotBuilt("ZooSpecialEnclosure::SpawnAnimalImmediate");
}

void ZooSpecialEnclosure::UpgradeScenery() {
  engine::NotBuilt("ZooSpecialEnclosure::UpgradeScenery");
}

void ZooSpecialEnclosure::SpawnFences(int) { engine::NotBuilt("ZooSpecialEnclosure::SpawnFences"); }

ZooAnimal* ZooSpecialEnclosure::GetAdultAnimalFromList(const AnimalVariantMetaBase*) const {
  engine::NotBuilt("ZooSpecialEnclosure::GetAdultAnimalFromList");
  return {};
}

void ZooSpecialEnclosure::OnCreate() { engine::NotBuilt("ZooSpecialEnclosure::OnCreate"); }

void ZooSpecialEnclosure::OnStart() { engine::NotBuilt("ZooSpecialEnclosure::OnStart"); }

void ZooSpecialEnclosure::OnDestroy() { engine::NotBuilt("ZooSpecialEnclosure::OnDestroy"); }

}  // namespace game
