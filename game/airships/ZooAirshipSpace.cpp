#include "game/airships/ZooAirshipSpace.h"

#include "engine/core/Log.h"
namespace game {

FIELDS(ZooAirshipSpace)

void ZooAirshipSpace::PreConstruct() { engine::NotBuilt("ZooAirshipSpace::PreConstruct"); }

void ZooAirshipSpace::PostConstruct() { engine::NotBuilt("ZooAirshipSpace::PostConstruct"); }

void ZooAirshipSpace::OnAirshipLoaded(ZooTransitionReason) {
  engine::NotBuilt("ZooAirshipSpace::OnAirshipLoaded");
}

Routine ZooAirshipSpace::OnAirshipTransitionInCompleteCoroutine() {
  engine::NotBuilt("ZooAirshipSpace::OnAirshipTransitionInCompleteCoroutine");
  co_return;
}

int ZooAirshipSpace::ShipVisualLevel(int) {
  engine::NotBuilt("ZooAirshipSpace::ShipVisualLevel");
  return {};
}

void ZooAirshipSpace::SelectEnclosure(ZooEnclosureSection*) {
  engine::NotBuilt("ZooAirshipSpace::SelectEnclosure");
}

Routine ZooAirshipSpace::CruiseSequence_EnclosureTicketValues() {
  engine::NotBuilt("ZooAirshipSpace::CruiseSequence_EnclosureTicketValues");
  co_return;
}

void ZooAirshipSpace::PreConstruct_ForceEnclosureBuilt() {
  engine::NotBuilt("ZooAirshipSpace::PreConstruct_ForceEnclosureBuilt");
}

void ZooAirshipSpace::TrackInitialMissions() {
  engine::NotBuilt("ZooAirshipSpace::TrackInitialMissions");
}

Routine ZooAirshipSpace::CheckForUpgrades() {
  engine::NotBuilt("ZooAirshipSpace::CheckForUpgrades");
  co_return;
}

Routine ZooAirshipSpace::Debug_ForceUpgrade() {
  engine::NotBuilt("ZooAirshipSpace::Debug_ForceUpgrade");
  co_return;
}

void ZooAirshipSpace::UpgradeEnclosure(AnimalMeta*, bool) {
  engine::NotBuilt("ZooAirshipSpace::UpgradeEnclosure");
}

Routine ZooAirshipSpace::UpgradeEnclosureCoroutine(Ref<ZooEnclosureSection>, bool) {
  engine::NotBuilt("ZooAirshipSpace::UpgradeEnclosureCoroutine");
  co_return;
}

void ZooAirshipSpace::OnCreate() { engine::NotBuilt("ZooAirshipSpace::OnCreate"); }

}  // namespace game
