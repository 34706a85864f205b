#include "game/course/PickupEgg.h"

#include <map>

#include "game/events/SpecialEventManager.h"
#include "game/events/SpecialEvent_CNY2019.h"
#include "game/missions/MissionControllerBase.h"
#include "game/missions/MissionManager.h"
#include "game/missions/MissionProgress.h"
#include "game/progression/ZooAirshipUpgradeControllerSpace.h"
#include "game/progression/ZooAirshipUpgradeManager.h"
#include "game/progression/npsManager.h"
#include "game/run/WorldManager.h"
#include "game/run/WorldMeta.h"

namespace game {

FIELDS(PickupEgg, egg, shine)

// The kinds of missions that ask for eggs, and where.
static const std::map<int, Area> missionStructureToArea = {
    {30, Area::jurassic}, {31, Area::olympus}, {32, Area::insect}, {33, Area::greatwall}};

void PickupEgg::OnEnable() {
  Base::OnEnable();
  if (ShouldShow())
    ShowEgg(true);
  else
    object()->SetActive(false);
}

void PickupEgg::ShowEgg(bool show) {
  for (const auto& part : {egg, shine})
    if (part) part->SetActive(show);
}

bool PickupEgg::IsMissionActive() {
  const WorldMeta* world = WorldManager::Instance()->GetSelectedWorld();
  const auto* missions = MissionManager::Instance()->GetActiveMissionController();
  if (!world || !missions) return false;
  for (const auto& tracked : missions->trackedMissions) {
    if (!tracked || !tracked->missionInstance) continue;
    const auto asked = missionStructureToArea.find(tracked->missionInstance->missionStructure);
    if (asked != missionStructureToArea.end() && asked->second == world->area) return true;
  }
  return false;
}

bool PickupEgg::ShouldShow() {
  const auto worlds = WorldManager::Instance();
  if (npsManager::IsActive()) {
    const WorldMeta* world = worlds->GetSelectedWorld();
    return world && (worlds->IsFullyUpgraded(world->area) || IsMissionActive());
  }
  auto* space = dynamic_cast<ZooAirshipUpgradeControllerSpace*>(
      ZooAirshipUpgradeManager::Instance()->GetUpgradeController(ZooAirshipType::SPACE));
  if (!space) return false;
  const WorldMeta* world = worlds->GetSelectedWorld(ZooAirshipType::SPACE);
  return (world && !space->IsUpgradePossible(world->area)) || IsMissionActive();
}

void PickupEgg::Collect() {
  if (IsMissionActive())
    MissionManager::Instance()->AddMissionProgress(MissionTask::eggsCollected, 1);
  pickedUp = true;
  PlayCollectEffect();
  ShowEgg(false);
  auto* event = SpecialEventManager::Instance()->GetTypedActiveEvent<SpecialEvent_CNY2019>();
  const WorldMeta* world = WorldManager::Instance()->GetSelectedWorld(ZooAirshipType::SPACE);
  if (event && world && world->area == Area::greatwall) event->EarnTokens(1);
}

}  // namespace game
