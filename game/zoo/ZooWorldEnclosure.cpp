#include "game/zoo/ZooWorldEnclosure.h"

#include "engine/scene/SceneObject.h"
#include "game/airships/ZooAirshipManager.h"
#include "game/core/economy/EconomyManager.h"
#include "game/zoo/ParkManager.h"

namespace game {

FIELDS(ZooWorldEnclosure)

namespace {
constexpr int kBuiltParkFence = 10;
}

void ZooWorldEnclosure::OnStart() {
  SetActiveBounds();
  SetupEnclosureDisplay();
  RefreshScenery();
  MergeAfter(0);
}
void ZooWorldEnclosure::RefreshScenery() {
  const int level = ParkManager::Instance()->GetParkLevel(areaNameEnum);
  BeginChange();
  if (level >= 0) ShowSet(builtStuff);
  for (size_t i = 0; i < sceneryUpgrades.size(); ++i)
    if (sceneryUpgrades[i]) sceneryUpgrades[i]->SetActive(static_cast<int>(i) < level);
}
void ZooWorldEnclosure::SetupEnclosureDisplay() {
  BeginChange();
  ShowSet(ParkManager::Instance()->IsBuilt(areaNameEnum) ? builtStuff : unbuiltStuff);
  DestroyFences();
  SpawnFences(0);
}
void ZooWorldEnclosure::SpawnFences(int) {
  ZooEnclosureSection::SpawnFences(ParkManager::Instance()->IsBuilt(areaNameEnum) ? kBuiltParkFence
                                                                                  : 0);
}

int ZooWorldEnclosure::GetUpgradeCost() const {
  return ParkManager::Instance()->GetUpgradeParkCost(areaNameEnum);
}
// The level rises with the payment: a player who leaves before the effect has what he paid for.
bool ZooWorldEnclosure::UpgradeCheck(bool) {
  const auto parks = ParkManager::Instance();
  if (!parks->CanUpgradePark(areaNameEnum) ||
      !EconomyManager::Instance()->MakePayment(GetUpgradeCost(), "Park Upgrade", "???", false))
    return false;
  parks->UpgradeParkLevel(areaNameEnum);
  return true;
}
void ZooWorldEnclosure::UpgradeScenery() {
  RefreshScenery();
  FlashGround(builtStuff, "ground");
  EnableSceneryUpgrades(ParkManager::Instance()->GetParkLevel(areaNameEnum));
  DestroyFences();
  SpawnFences(0);
  RaiseFences();
}

void ZooWorldEnclosure::ShowTicketValue() {
  if (!ParkManager::Instance()->IsBuilt(areaNameEnum)) return;
  ZooAirshipManager::Instance()->ModifyCruiseTicketValue(TicketValue(false));
  ShowValuePopup();
}
int ZooWorldEnclosure::TicketValue(bool ignoreCashCow) const {
  return ParkManager::Instance()->GetTicketValue(areaNameEnum, ignoreCashCow);
}

}  // namespace game
