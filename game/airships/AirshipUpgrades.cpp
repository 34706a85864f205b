// All that grows on the airship before the player's eyes.
#include "engine/core/Log.h"
#include "game/airships/ZooAirshipBase.h"
#include "game/airships/ZooAirshipEnclosureSection.h"
#include "game/zoo/ZooEnclosureSection.h"

namespace game {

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

void ZooAirshipBase::UpdateUpgradeUI() { NotBuilt("ZooAirshipBase::UpdateUpgradeUI"); }

void ZooAirshipBase::ClearUpgradeUI() { NotBuilt("ZooAirshipBase::ClearUpgradeUI"); }

}  // namespace game
