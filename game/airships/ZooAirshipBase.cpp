#include "game/airships/ZooAirshipBase.h"

#include "engine/core/Log.h"
#include "game/airships/CameraTargetZoo.h"
#include "game/airships/ZooAirshipCannon.h"
#include "game/run/AnimalCaptureController.h"

namespace game {

FIELDS(ZooAirshipBase, airshipType, cannonInstance, zooTarget, airshipFront, airshipBack, zooAnim)

void ZooAirshipBase::OnAirshipLoaded(ZooTransitionReason reason) {
  transitionReason = reason;
  if (!zooTarget) zooTarget = CameraTargetZoo::Instance()->focus;
}

Routine ZooAirshipBase::OnAirshipTransitionInCompleteCoroutine() {
  if (transitionReason != ZooTransitionReason::Cruise) co_await CheckForAnimalCapture();
}
Routine ZooAirshipBase::CheckForAnimalCapture() {
  const auto capture = AnimalCaptureController::Instance();
  co_await capture->StartRoutine(capture->RecentlyCapturedCoroutine());
}

ZooEnclosureSection* ZooAirshipBase::GetEnclosureForAnimalMeta(AnimalMeta*) {
  NotBuilt("ZooAirshipBase::GetEnclosureForAnimalMeta");
  return nullptr;
}
void ZooAirshipBase::SelectEnclosure(ZooEnclosureSection*) {
  NotBuilt("ZooAirshipBase::SelectEnclosure");
}
void ZooAirshipBase::DeselectAll() { NotBuilt("ZooAirshipBase::DeselectAll"); }
void ZooAirshipBase::UpdateUpgradeUI() { NotBuilt("ZooAirshipBase::UpdateUpgradeUI"); }
void ZooAirshipBase::ClearUpgradeUI() { NotBuilt("ZooAirshipBase::ClearUpgradeUI"); }

ZooEnclosureSection* ZooAirshipBase::ConstructEnclosure(AnimalMeta*) {
  NotBuilt("ZooAirshipBase::ConstructEnclosure");
  return {};
}
void ZooAirshipBase::SelectAdultAnimal(ZooAnimal*) {
  NotBuilt("ZooAirshipBase::SelectAdultAnimal");
}

void ZooAirshipBase::SpawnEnclosureAnimals(bool) {
  NotBuilt("ZooAirshipBase::SpawnEnclosureAnimals");
}

}  // namespace game
