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

void ZooAirshipBase::PreConstruct() { engine::NotBuilt("ZooAirshipBase::PreConstruct"); }

void ZooAirshipBase::Construct() { engine::NotBuilt("ZooAirshipBase::Construct"); }

void ZooAirshipBase::PostConstruct() { engine::NotBuilt("ZooAirshipBase::PostConstruct"); }

void ZooAirshipBase::Construct_SectionsAndEnclosures() {
  engine::NotBuilt("ZooAirshipBase::Construct_SectionsAndEnclosures");
}

void ZooAirshipBase::Construct_SideDetails() {
  engine::NotBuilt("ZooAirshipBase::Construct_SideDetails");
}

void ZooAirshipBase::Construct_Cannon() { engine::NotBuilt("ZooAirshipBase::Construct_Cannon"); }

void ZooAirshipBase::PostConstruct_AdjustSectionPositions() {
  engine::NotBuilt("ZooAirshipBase::PostConstruct_AdjustSectionPositions");
}

void ZooAirshipBase::PostConstruct_AdjustSidePositions() {
  engine::NotBuilt("ZooAirshipBase::PostConstruct_AdjustSidePositions");
}

void ZooAirshipBase::PostConstruct_ShipAnimations() {
  engine::NotBuilt("ZooAirshipBase::PostConstruct_ShipAnimations");
}

void ZooAirshipBase::PostConstruct_Cruise() {
  engine::NotBuilt("ZooAirshipBase::PostConstruct_Cruise");
}

ZooAirshipWorldSectionGroup* ZooAirshipBase::ConstructWorldSectionGroup(WorldMeta*) {
  engine::NotBuilt("ZooAirshipBase::ConstructWorldSectionGroup");
  return {};
}

std::vector<WorldMeta*> ZooAirshipBase::GetAssignedWorlds() {
  engine::NotBuilt("ZooAirshipBase::GetAssignedWorlds");
  return {};
}

int ZooAirshipBase::ShipVisualLevel(int) {
  engine::NotBuilt("ZooAirshipBase::ShipVisualLevel");
  return {};
}

void ZooAirshipBase::RefreshShipAnimations() {
  engine::NotBuilt("ZooAirshipBase::RefreshShipAnimations");
}

void ZooAirshipBase::RebuildLinks() { engine::NotBuilt("ZooAirshipBase::RebuildLinks"); }

void ZooAirshipBase::UpdateEnclosureBounds() {
  engine::NotBuilt("ZooAirshipBase::UpdateEnclosureBounds");
}

ZooAirshipWorldSectionGroup* ZooAirshipBase::GetWorldSectionGroupFromWorldMeta(
    const WorldMeta*) const {
  engine::NotBuilt("ZooAirshipBase::GetWorldSectionGroupFromWorldMeta");
  return {};
}

ZooEnclosureSection* ZooAirshipBase::FirstEnclosure() const {
  engine::NotBuilt("ZooAirshipBase::FirstEnclosure");
  return {};
}

ZooEnclosureSection* ZooAirshipBase::LastEnclosure() const {
  engine::NotBuilt("ZooAirshipBase::LastEnclosure");
  return {};
}

ZooAirshipSectionGroup* ZooAirshipBase::FirstSectionGroup() const {
  engine::NotBuilt("ZooAirshipBase::FirstSectionGroup");
  return {};
}

ZooAirshipSectionGroup* ZooAirshipBase::LastSectionGroup() const {
  engine::NotBuilt("ZooAirshipBase::LastSectionGroup");
  return {};
}

ZooAirshipEnclosureSection* ZooAirshipBase::FirstSection() const {
  engine::NotBuilt("ZooAirshipBase::FirstSection");
  return {};
}

ZooAirshipEnclosureSection* ZooAirshipBase::LastSection() const {
  engine::NotBuilt("ZooAirshipBase::LastSection");
  return {};
}

int ZooAirshipBase::TotalEnclosureCount() const {
  engine::NotBuilt("ZooAirshipBase::TotalEnclosureCount");
  return {};
}

int ZooAirshipBase::TotalSectionCount() const {
  engine::NotBuilt("ZooAirshipBase::TotalSectionCount");
  return {};
}

int ZooAirshipBase::TotalSectionGroupCount() const {
  engine::NotBuilt("ZooAirshipBase::TotalSectionGroupCount");
  return {};
}

Routine ZooAirshipBase::SpawnEnclosureAnimalsCoroutine() {
  engine::NotBuilt("ZooAirshipBase::SpawnEnclosureAnimalsCoroutine");
  co_return;
}

Routine ZooAirshipBase::CheckForSuccessfulBreed() {
  engine::NotBuilt("ZooAirshipBase::CheckForSuccessfulBreed");
  co_return;
}

void ZooAirshipBase::UIResponse_OpenSpecialEventMenuUI() {
  engine::NotBuilt("ZooAirshipBase::UIResponse_OpenSpecialEventMenuUI");
}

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

void ZooAirshipBase::SelectBabyAnimal(BabyAnimal*) {
  engine::NotBuilt("ZooAirshipBase::SelectBabyAnimal");
}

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

void ZooAirshipBase::StartCruise(int) { engine::NotBuilt("ZooAirshipBase::StartCruise"); }

void ZooAirshipBase::StartCruiseIAP(int, int, bool) {
  engine::NotBuilt("ZooAirshipBase::StartCruiseIAP");
}

Routine ZooAirshipBase::CruiseSequence(int) {
  engine::NotBuilt("ZooAirshipBase::CruiseSequence");
  co_return;
}

Routine ZooAirshipBase::CruiseSequenceIAP(int, int, bool) {
  engine::NotBuilt("ZooAirshipBase::CruiseSequenceIAP");
  co_return;
}

Routine ZooAirshipBase::CruiseSequence_EnclosureTicketValues() {
  engine::NotBuilt("ZooAirshipBase::CruiseSequence_EnclosureTicketValues");
  co_return;
}

Routine ZooAirshipBase::CruiseSequence_FinaliseTicketValue(int) {
  engine::NotBuilt("ZooAirshipBase::CruiseSequence_FinaliseTicketValue");
  co_return;
}

Routine ZooAirshipBase::CruiseSequence_TicketOption() {
  engine::NotBuilt("ZooAirshipBase::CruiseSequence_TicketOption");
  co_return;
}

Routine ZooAirshipBase::ZooCruiseOptionsOptAds() {
  engine::NotBuilt("ZooAirshipBase::ZooCruiseOptionsOptAds");
  co_return;
}

Routine ZooAirshipBase::CruiseSequence_DisplayDoublePassengers(int, int, int) {
  engine::NotBuilt("ZooAirshipBase::CruiseSequence_DisplayDoublePassengers");
  co_return;
}

Routine ZooAirshipBase::ShipLeave(int, int) {
  engine::NotBuilt("ZooAirshipBase::ShipLeave");
  co_return;
}

void ZooAirshipBase::CruiseSequence_DoublePassengers() {
  engine::NotBuilt("ZooAirshipBase::CruiseSequence_DoublePassengers");
}

void ZooAirshipBase::CruiseSequence_Finish() {
  engine::NotBuilt("ZooAirshipBase::CruiseSequence_Finish");
}

void ZooAirshipBase::CruiseSequence_ExecultVisit() {
  engine::NotBuilt("ZooAirshipBase::CruiseSequence_ExecultVisit");
}

void ZooAirshipBase::PlayConfettiPfx(bool) { engine::NotBuilt("ZooAirshipBase::PlayConfettiPfx"); }

void ZooAirshipBase::SpawnCurrency() { engine::NotBuilt("ZooAirshipBase::SpawnCurrency"); }

void ZooAirshipBase::UpgradeEnclosure(bool) {
  engine::NotBuilt("ZooAirshipBase::UpgradeEnclosure");
}

Routine ZooAirshipBase::EnclosureUpgradeSequence(bool) {
  engine::NotBuilt("ZooAirshipBase::EnclosureUpgradeSequence");
  co_return;
}

Routine ZooAirshipBase::AirshipUpgradeSequence(int, bool) {
  engine::NotBuilt("ZooAirshipBase::AirshipUpgradeSequence");
  co_return;
}

Routine ZooAirshipBase::UpgradeSequence_AnticipationEffect(AnimalMeta*) {
  engine::NotBuilt("ZooAirshipBase::UpgradeSequence_AnticipationEffect");
  co_return;
}

Routine ZooAirshipBase::UpgradeSequence_ConstructAnimalEnclosure(AnimalMeta*) {
  engine::NotBuilt("ZooAirshipBase::UpgradeSequence_ConstructAnimalEnclosure");
  co_return;
}

Routine ZooAirshipBase::npsUpgradeSequenceCoroutine(std::vector<GenusName>) {
  engine::NotBuilt("ZooAirshipBase::npsUpgradeSequenceCoroutine");
  co_return;
}

Routine ZooAirshipBase::CameraCoroutine() {
  engine::NotBuilt("ZooAirshipBase::CameraCoroutine");
  co_return;
}

void ZooAirshipBase::OnAirshipUpgraded(int) {
  engine::NotBuilt("ZooAirshipBase::OnAirshipUpgraded");
}

ZooAirshipEnclosureSection* ZooAirshipBase::GetMapUpgradeSection() {
  engine::NotBuilt("ZooAirshipBase::GetMapUpgradeSection");
  return {};
}

void ZooAirshipBase::TriggerMapUpgradeFlash(int) {
  engine::NotBuilt("ZooAirshipBase::TriggerMapUpgradeFlash");
}

void ZooAirshipBase::TriggerMapUpgradeItemFlash(const ShipLevelUpgradeItems&) {
  engine::NotBuilt("ZooAirshipBase::TriggerMapUpgradeItemFlash");
}

std::string ZooAirshipBase::TutorialStep_EnclosureUpgrade(bool) {
  engine::NotBuilt("ZooAirshipBase::TutorialStep_EnclosureUpgrade");
  return {};
}

std::string ZooAirshipBase::TutorialStep_AirshipUpgrade() {
  engine::NotBuilt("ZooAirshipBase::TutorialStep_AirshipUpgrade");
  return {};
}

void ZooAirshipBase::OnUpdate() { engine::NotBuilt("ZooAirshipBase::OnUpdate"); }

void ZooAirshipBase::UpdateEnclosureCulling() {
  engine::NotBuilt("ZooAirshipBase::UpdateEnclosureCulling");
}

}  // namespace game
