// Touches and selection on the airship.
#include "engine/core/Log.h"
#include "game/airships/CameraTargetZoo.h"
#include "game/airships/DecorationManager.h"
#include "game/airships/ZooAirshipBase.h"
#include "game/airships/ZooAirshipEnclosureSection.h"
#include "game/screens/InputBlocker.h"
#include "game/screens/UIController.h"
#include "game/zoo/AnimalInfoViewer.h"
#include "game/zoo/ZooEnclosureSection.h"

namespace game {

void ZooAirshipBase::WorldClick(PointerEvent&) { engine::NotBuilt("ZooAirshipBase::WorldClick"); }

void ZooAirshipBase::HandleWorldClick(Vec3) {
  engine::NotBuilt("ZooAirshipBase::HandleWorldClick");
}

bool ZooAirshipBase::ProcessClick_CollectCoin(Vec3) {
  engine::NotBuilt("ZooAirshipBase::ProcessClick_CollectCoin");
  return {};
}

bool ZooAirshipBase::ProcessClick_SelectEnclosure(Vec3) {
  engine::NotBuilt("ZooAirshipBase::ProcessClick_SelectEnclosure");
  return {};
}

bool ZooAirshipBase::ProcessClick_SelectInteractiveObject(Vec3) {
  engine::NotBuilt("ZooAirshipBase::ProcessClick_SelectInteractiveObject");
  return {};
}

bool ZooAirshipBase::ProcessClick_SelectDecoration(Vec3) {
  engine::NotBuilt("ZooAirshipBase::ProcessClick_SelectDecoration");
  return {};
}

void ZooAirshipBase::ProcessClick_Default() {
  engine::NotBuilt("ZooAirshipBase::ProcessClick_Default");
}

void ZooAirshipBase::SelectEnclosure(ZooEnclosureSection*) {
  NotBuilt("ZooAirshipBase::SelectEnclosure");
}

void ZooAirshipBase::SelectAdultAnimal(ZooAnimal*) {
  NotBuilt("ZooAirshipBase::SelectAdultAnimal");
}

void ZooAirshipBase::SelectBabyAnimal(BabyAnimal*) {
  engine::NotBuilt("ZooAirshipBase::SelectBabyAnimal");
}

void ZooAirshipBase::DeselectAll() { NotBuilt("ZooAirshipBase::DeselectAll"); }

void ZooAirshipBase::DeselectAnimals() { engine::NotBuilt("ZooAirshipBase::DeselectAnimals"); }

void ZooAirshipBase::RideAdultAnimal() { engine::NotBuilt("ZooAirshipBase::RideAdultAnimal"); }

void ZooAirshipBase::RideBabyAnimal() { engine::NotBuilt("ZooAirshipBase::RideBabyAnimal"); }

void ZooAirshipBase::CycleEnclosures(bool) { engine::NotBuilt("ZooAirshipBase::CycleEnclosures"); }

void ZooAirshipBase::CycleAnimals(bool) { engine::NotBuilt("ZooAirshipBase::CycleAnimals"); }

void ZooAirshipBase::CycleBabyAnimals(bool) {
  engine::NotBuilt("ZooAirshipBase::CycleBabyAnimals");
}

SceneObject* ZooAirshipBase::UpdateSelectDecoration(DecorationData*, ZooEnclosureSection*) {
  engine::NotBuilt("ZooAirshipBase::UpdateSelectDecoration");
  return {};
}

void ZooAirshipBase::UpdateSelectFences(DecorationData*, ZooEnclosureSection*) {
  engine::NotBuilt("ZooAirshipBase::UpdateSelectFences");
}

void ZooAirshipBase::UpdateSelectGround(DecorationData*, ZooEnclosureSection*) {
  engine::NotBuilt("ZooAirshipBase::UpdateSelectGround");
}

bool ZooAirshipBase::IsHasEnclosureBuiltedInArea(DecorationData*) const {
  engine::NotBuilt("ZooAirshipBase::IsHasEnclosureBuiltedInArea");
  return {};
}

ZooEnclosureSection* ZooAirshipBase::GetFlistEnclosureBuiltedInArea(DecorationData*) const {
  engine::NotBuilt("ZooAirshipBase::GetFlistEnclosureBuiltedInArea");
  return {};
}

void ZooAirshipBase::ContinueDecorationGuide() {
  const auto decorations = DecorationManager::Instance();
  if (!decorations->IsOpenDecoration() || !decorations->isInDecorationGuide) return;
  decorations->isSeleceGuideUI = true;
  decorations->isInDecorationGuide = false;
  CameraTargetZoo::Instance()->zooScrollingFrozen = false;
  const auto ui = UIController::Instance();
  if (ui->inputBlocker) ui->inputBlocker->ReOpenInput();
  if (ui->zooAnimalInfoPanel)
    ui->zooAnimalInfoPanel->Show(InfoViewType::Decorations, selectedEnclosure.get());
}

}  // namespace game
