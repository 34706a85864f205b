#include "game/airships/ZooAirshipRegular.h"

#include "engine/core/Log.h"
namespace game {

FIELDS(ZooAirshipRegular)

void ZooAirshipRegular::OnAirshipLoaded(ZooTransitionReason) {
  engine::NotBuilt("ZooAirshipRegular::OnAirshipLoaded");
}

void ZooAirshipRegular::PostConstruct() { engine::NotBuilt("ZooAirshipRegular::PostConstruct"); }

void ZooAirshipRegular::Construct_SectionsAndEnclosures() {
  engine::NotBuilt("ZooAirshipRegular::Construct_SectionsAndEnclosures");
}

void ZooAirshipRegular::Construct_Cannon() {
  engine::NotBuilt("ZooAirshipRegular::Construct_Cannon");
}

ZooEnclosureSection* ZooAirshipRegular::ConstructEnclosure(AnimalMeta*) {
  engine::NotBuilt("ZooAirshipRegular::ConstructEnclosure");
  return {};
}

ZooEnclosureSection* ZooAirshipRegular::GetEnclosureForAnimalMeta(AnimalMeta*) {
  engine::NotBuilt("ZooAirshipRegular::GetEnclosureForAnimalMeta");
  return {};
}

void ZooAirshipRegular::SelectEnclosure(ZooEnclosureSection*) {
  engine::NotBuilt("ZooAirshipRegular::SelectEnclosure");
}

ZooAirshipEnclosureSection* ZooAirshipRegular::GetMapUpgradeSection() {
  engine::NotBuilt("ZooAirshipRegular::GetMapUpgradeSection");
  return {};
}

void ZooAirshipRegular::OnAirshipUpgraded(int) {
  engine::NotBuilt("ZooAirshipRegular::OnAirshipUpgraded");
}

Routine ZooAirshipRegular::OnAirshipTransitionInCompleteCoroutine() {
  engine::NotBuilt("ZooAirshipRegular::OnAirshipTransitionInCompleteCoroutine");
  co_return;
}

int ZooAirshipRegular::ShipVisualLevel(int) {
  engine::NotBuilt("ZooAirshipRegular::ShipVisualLevel");
  return {};
}

ZooEnclosureSection* ZooAirshipRegular::ConstructBreedingEnclosure() {
  engine::NotBuilt("ZooAirshipRegular::ConstructBreedingEnclosure");
  return {};
}

void ZooAirshipRegular::RelinkSpecialEnclosure() {
  engine::NotBuilt("ZooAirshipRegular::RelinkSpecialEnclosure");
}

void ZooAirshipRegular::OnSpecialEnclosureBuilt() {
  engine::NotBuilt("ZooAirshipRegular::OnSpecialEnclosureBuilt");
}

void ZooAirshipRegular::ReconstructCannon() {
  engine::NotBuilt("ZooAirshipRegular::ReconstructCannon");
}

void ZooAirshipRegular::AddSectionGroup(ZooAirshipSectionGroup*) {
  engine::NotBuilt("ZooAirshipRegular::AddSectionGroup");
}

void ZooAirshipRegular::AddSectionGroupBack(ZooAirshipSectionGroup*) {
  engine::NotBuilt("ZooAirshipRegular::AddSectionGroupBack");
}

void ZooAirshipRegular::npsUnlockBreedingEnclosure() {
  engine::NotBuilt("ZooAirshipRegular::npsUnlockBreedingEnclosure");
}

void ZooAirshipRegular::npsUnlockParkEnclosure() {
  engine::NotBuilt("ZooAirshipRegular::npsUnlockParkEnclosure");
}

void ZooAirshipRegular::CheckIsUseLowQualityFence() {
  engine::NotBuilt("ZooAirshipRegular::CheckIsUseLowQualityFence");
}

}  // namespace game
