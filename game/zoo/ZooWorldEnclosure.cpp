#include "game/zoo/ZooWorldEnclosure.h"

#include "engine/core/Log.h"
namespace game {

FIELDS(ZooWorldEnclosure)

void ZooWorldEnclosure::RefreshScenery() { engine::NotBuilt("ZooWorldEnclosure::RefreshScenery"); }

int ZooWorldEnclosure::GetUpgradeCost() const {
  engine::NotBuilt("ZooWorldEnclosure::GetUpgradeCost");
  return {};
}

void ZooWorldEnclosure::SetupEnclosureDisplay() {
  engine::NotBuilt("ZooWorldEnclosure::SetupEnclosureDisplay");
}

void ZooWorldEnclosure::UpgradeScenery() { engine::NotBuilt("ZooWorldEnclosure::UpgradeScenery"); }

void ZooWorldEnclosure::SpawnFences(int) { engine::NotBuilt("ZooWorldEnclosure::SpawnFences"); }

void ZooWorldEnclosure::ShowTicketValue() {
  engine::NotBuilt("ZooWorldEnclosure::ShowTicketValue");
}

void ZooWorldEnclosure::ShowValuePopup() { engine::NotBuilt("ZooWorldEnclosure::ShowValuePopup"); }

bool ZooWorldEnclosure::UpgradeCheck(bool) {
  engine::NotBuilt("ZooWorldEnclosure::UpgradeCheck");
  return {};
}

void ZooWorldEnclosure::OnStart() { engine::NotBuilt("ZooWorldEnclosure::OnStart"); }

}  // namespace game
