#include "game/zoo/ZooEnclosureSection.h"

#include "engine/core/Log.h"
namespace game {

FIELDS(ZooEnclosureSection)

void ZooEnclosureSection::LinkNext(ZooEnclosureSection*, bool) {
  engine::NotBuilt("ZooEnclosureSection::LinkNext");
}

void ZooEnclosureSection::LinkPrev(ZooEnclosureSection*, bool) {
  engine::NotBuilt("ZooEnclosureSection::LinkPrev");
}

AnimalMeta* ZooEnclosureSection::animalMeta() const {
  engine::NotBuilt("ZooEnclosureSection::animalMeta");
  return {};
}

Vec3 ZooEnclosureSection::centerPosition() const {
  engine::NotBuilt("ZooEnclosureSection::centerPosition");
  return {};
}

void ZooEnclosureSection::SetActiveBounds() {
  engine::NotBuilt("ZooEnclosureSection::SetActiveBounds");
}

void ZooEnclosureSection::OnSelected() { engine::NotBuilt("ZooEnclosureSection::OnSelected"); }

void ZooEnclosureSection::OnDeselected() { engine::NotBuilt("ZooEnclosureSection::OnDeselected"); }

Routine ZooEnclosureSection::SpawnInitialAnimals() {
  engine::NotBuilt("ZooEnclosureSection::SpawnInitialAnimals");
  co_return;
}

void ZooEnclosureSection::SpawnAnimalImmediate(ZooAnimal*&, BabyAnimal*&, AnimalVariantMetaBase*,
                                               int, bool) {
  engine::NotBuilt("ZooEnclosureSection::SpawnAnimalImmediate");
}

Routine ZooEnclosureSection::SpawnAnimalCoroutine(Ref<AnimalVariantMetaBase>, int, bool) {
  engine::NotBuilt("ZooEnclosureSection::SpawnAnimalCoroutine");
  co_return;
}

Routine ZooEnclosureSection::SpawnAnimalDelayedCoroutine(Ref<AnimalVariantMetaBase>, int, float,
                                                         bool) {
  engine::NotBuilt("ZooEnclosureSection::SpawnAnimalDelayedCoroutine");
  co_return;
}

Animal* ZooEnclosureSection::SpawnAnimal(AnimalVariantMetaBase*, int) {
  engine::NotBuilt("ZooEnclosureSection::SpawnAnimal");
  return {};
}

BabyAnimal* ZooEnclosureSection::SpawnBabyAnimal(AnimalVariantMetaBase*, Animal*) {
  engine::NotBuilt("ZooEnclosureSection::SpawnBabyAnimal");
  return {};
}

Routine ZooEnclosureSection::PostAnimalSpawnCoroutine(Ref<Animal>) {
  engine::NotBuilt("ZooEnclosureSection::PostAnimalSpawnCoroutine");
  co_return;
}

Vec3 ZooEnclosureSection::GetAnimalSpawnPoint(int) const {
  engine::NotBuilt("ZooEnclosureSection::GetAnimalSpawnPoint");
  return {};
}

void ZooEnclosureSection::ResetAnimalPositions() {
  engine::NotBuilt("ZooEnclosureSection::ResetAnimalPositions");
}

void ZooEnclosureSection::SpawnFirstBredAnimal() {
  engine::NotBuilt("ZooEnclosureSection::SpawnFirstBredAnimal");
}

void ZooEnclosureSection::DespawnAnimal(Animal*, bool) {
  engine::NotBuilt("ZooEnclosureSection::DespawnAnimal");
}

void ZooEnclosureSection::OnCulled() { engine::NotBuilt("ZooEnclosureSection::OnCulled"); }

void ZooEnclosureSection::RemoveAnimal(ZooAnimal*) {
  engine::NotBuilt("ZooEnclosureSection::RemoveAnimal");
}

void ZooEnclosureSection::RemoveAnimal(BabyAnimal*) {
  engine::NotBuilt("ZooEnclosureSection::RemoveAnimal");
}

void ZooEnclosureSection::RemoveAnimal(const std::string&) {
  engine::NotBuilt("ZooEnclosureSection::RemoveAnimal");
}

bool ZooEnclosureSection::HasAnimal(const std::string&) const {
  engine::NotBuilt("ZooEnclosureSection::HasAnimal");
  return {};
}

ZooAnimal* ZooEnclosureSection::GetAnimalFromList(const std::string&) const {
  engine::NotBuilt("ZooEnclosureSection::GetAnimalFromList");
  return {};
}

ZooAnimal* ZooEnclosureSection::GetAdultAnimalFromList(const AnimalVariantMetaBase*) const {
  engine::NotBuilt("ZooEnclosureSection::GetAdultAnimalFromList");
  return {};
}

BabyAnimal* ZooEnclosureSection::GetBabyAnimalFromList(const AnimalVariantMetaBase*) const {
  engine::NotBuilt("ZooEnclosureSection::GetBabyAnimalFromList");
  return {};
}

int ZooEnclosureSection::GetMaxInitialAnimalCount() const {
  engine::NotBuilt("ZooEnclosureSection::GetMaxInitialAnimalCount");
  return {};
}

void ZooEnclosureSection::UpdateUpgradeUI() {
  engine::NotBuilt("ZooEnclosureSection::UpdateUpgradeUI");
}

void ZooEnclosureSection::ClearUpgradeUI() {
  engine::NotBuilt("ZooEnclosureSection::ClearUpgradeUI");
}

bool ZooEnclosureSection::CanUpgrade() {
  engine::NotBuilt("ZooEnclosureSection::CanUpgrade");
  return {};
}

bool ZooEnclosureSection::UpgradeCheck(bool) {
  engine::NotBuilt("ZooEnclosureSection::UpgradeCheck");
  return {};
}

void ZooEnclosureSection::ShowTicketValue() {
  engine::NotBuilt("ZooEnclosureSection::ShowTicketValue");
}

void ZooEnclosureSection::ShowValuePopup() {
  engine::NotBuilt("ZooEnclosureSection::ShowValuePopup");
}

void ZooEnclosureSection::ShowZeroValuePopup() {
  engine::NotBuilt("ZooEnclosureSection::ShowZeroValuePopup");
}

void ZooEnclosureSection::SetupEnclosureDisplay() {
  engine::NotBuilt("ZooEnclosureSection::SetupEnclosureDisplay");
}

void ZooEnclosureSection::AnimalAdded() { engine::NotBuilt("ZooEnclosureSection::AnimalAdded"); }

void ZooEnclosureSection::UpgradeScenery() {
  engine::NotBuilt("ZooEnclosureSection::UpgradeScenery");
}

void ZooEnclosureSection::UpgradeEnclosureScenery() {
  engine::NotBuilt("ZooEnclosureSection::UpgradeEnclosureScenery");
}

void ZooEnclosureSection::EnableSceneryUpgrades(int) {
  engine::NotBuilt("ZooEnclosureSection::EnableSceneryUpgrades");
}

void ZooEnclosureSection::EnableShelterUpgrade(int) {
  engine::NotBuilt("ZooEnclosureSection::EnableShelterUpgrade");
}

Routine ZooEnclosureSection::DisableAnimatorAfterDelay(Ref<Animator>) {
  engine::NotBuilt("ZooEnclosureSection::DisableAnimatorAfterDelay");
  co_return;
}

void ZooEnclosureSection::FlashSpawn() { engine::NotBuilt("ZooEnclosureSection::FlashSpawn"); }

void ZooEnclosureSection::SetRenderersEnabled(SceneObject*, bool) {
  engine::NotBuilt("ZooEnclosureSection::SetRenderersEnabled");
}

void ZooEnclosureSection::SpawnFences(int) { engine::NotBuilt("ZooEnclosureSection::SpawnFences"); }

void ZooEnclosureSection::SpawnFence(int, int, Vec3, Vec3) {
  engine::NotBuilt("ZooEnclosureSection::SpawnFence");
}

void ZooEnclosureSection::DestroyFences() {
  engine::NotBuilt("ZooEnclosureSection::DestroyFences");
}

void ZooEnclosureSection::ChooseMiddleFence() {
  engine::NotBuilt("ZooEnclosureSection::ChooseMiddleFence");
}

void ZooEnclosureSection::UpdateSelectGround(DecorationData*, ZooEnclosureSection*) {
  engine::NotBuilt("ZooEnclosureSection::UpdateSelectGround");
}

SceneObject* ZooEnclosureSection::UpdateSelectDecoration(DecorationData*, ZooEnclosureSection*) {
  engine::NotBuilt("ZooEnclosureSection::UpdateSelectDecoration");
  return {};
}

void ZooEnclosureSection::UpdateSelectFences(DecorationData*, ZooEnclosureSection*) {
  engine::NotBuilt("ZooEnclosureSection::UpdateSelectFences");
}

bool ZooEnclosureSection::IsHasEnclosureBuiltedInArea(DecorationData*) const {
  engine::NotBuilt("ZooEnclosureSection::IsHasEnclosureBuiltedInArea");
  return {};
}

void ZooEnclosureSection::OnCreate() { engine::NotBuilt("ZooEnclosureSection::OnCreate"); }

void ZooEnclosureSection::OnStart() { engine::NotBuilt("ZooEnclosureSection::OnStart"); }

void ZooEnclosureSection::OnEnable() { engine::NotBuilt("ZooEnclosureSection::OnEnable"); }

void ZooEnclosureSection::OnDestroy() { engine::NotBuilt("ZooEnclosureSection::OnDestroy"); }

Routine ZooEnclosureSection::SpawnMissingAnimalsCoroutine() {
  engine::NotBuilt("ZooEnclosureSection::SpawnMissingAnimalsCoroutine");
  co_return;
}

Routine ZooEnclosureSection::DespawnAnimalsCoroutine() {
  engine::NotBuilt("ZooEnclosureSection::DespawnAnimalsCoroutine");
  co_return;
}

void ZooEnclosureSection::OnBoundsChange() {
  engine::NotBuilt("ZooEnclosureSection::OnBoundsChange");
}

}  // namespace game
