#include "game/run/WorldManager.h"

#include <algorithm>

#include "engine/core/Log.h"
#include "game/airships/ZooAirshipManager.h"
#include "game/core/save/Cloud.h"
#include "game/events/SpecialEventBaseWithZoneDef.h"
#include "game/events/SpecialEventManager.h"
#include "game/live_events/SpecialBossManager.h"
#include "game/missions/BossMissionManager.h"
#include "game/missions/MissionControllerBase.h"
#include "game/missions/MissionManager.h"
#include "game/progression/UnlockAreaManager.h"
#include "game/progression/ZooAirshipUpgradeControllerRegular.h"
#include "game/progression/ZooAirshipUpgradeManager.h"
#include "game/progression/npsManager.h"
#include "game/run/GM.h"
#include "game/run/WorldMeta.h"
#include "game/run/kinds/AnimalMeta.h"
#include "game/run/kinds/WorldAnimalMeta.h"
#include "game/zoo/ZooManager.h"

namespace game {

FIELDS(WorldManager, worldList, npsWorldList)

const std::vector<Ref<WorldMeta>>& WorldManager::WorldList() const {
  return npsManager::IsActive() ? npsWorldList : worldList;
}

WorldMeta* WorldManager::GetWorldMetaByIdx(int idx) const {
  if (idx >= 0 && idx < WorldCount()) return WorldList()[static_cast<size_t>(idx)].get();
  Log::Error("Index out of range");
  return nullptr;
}

WorldMeta* WorldManager::GetWorldMetaByArea(Area area) const {
  for (const Ref<WorldMeta>& world : WorldList())
    if (world && world->area == area) return world.get();
  Log::Error("Cannot find world for {}", ToString(area));
  return nullptr;
}

CloudInt& WorldManager::SelectedWorldRegular() {
  CloudInt& selected = selectedWorldRegular_;
  if (selected.Value() > 0 && selected.Value() < WorldCount()) return selected;
  ZooAirshipUpgradeControllerBase* airship =
      ZooAirshipUpgradeManager::Instance()->GetUpgradeController(ZooAirshipType::REGULAR);
  if (airship && airship->LastUnlockedAreaIdx() > 0)
    selected.SetValue(airship->LastUnlockedAreaIdx());
  return selected;
}

WorldMeta* WorldManager::GetSelectedWorld(ZooAirshipType airship) {
  return GetWorldMetaByIdx(
      (airship == ZooAirshipType::SPACE ? SelectedWorldSpace() : SelectedWorldRegular()).Value());
}
WorldMeta* WorldManager::GetSelectedWorld() {
  return GetSelectedWorld(ZooAirshipManager::Instance()->lastAirshipLoaded);
}

void WorldManager::SetSelectedWorld(ZooAirshipType airship, WorldMeta* world) {
  if (!world) return;
  Log::Info("{} set to {}", ToString(airship), world->name());
  CloudInt& selected =
      airship == ZooAirshipType::SPACE ? SelectedWorldSpace() : SelectedWorldRegular();
  if (selected.Value() == world->worldIdx()) return;
  selected.SetValue(world->worldIdx());
  if (MissionControllerBase* missions = MissionManager::Instance()->GetMissionController(airship))
    missions->OnAreaChanged();
  Cloud::Provider().Storage.Save();
}

void WorldManager::SelectArrivedWorld(ZooAirshipType airship) {
  const WorldMeta* selected = GetSelectedWorld(airship);
  if (selected && selected->HasArrived()) return;
  auto* upgrades = ZooAirshipUpgradeManager::Instance()->GetUpgradeController(airship);
  const auto isOpen = [&](Area area) {
    return npsManager::IsActive()
               ? npsManager::Instance()->IsAreaUnlocked(area)
               : upgrades && upgrades->IsUnlockableArea(area) && upgrades->IsAreaUnlocked(area);
  };
  const auto& worlds = WorldList();
  const auto found = std::find_if(worlds.rbegin(), worlds.rend(), [&](const Ref<WorldMeta>& world) {
    return world && world->HasArrived() && isOpen(world->area);
  });
  if (found != worlds.rend()) SetSelectedWorld(airship, found->get());
}

WorldMeta* WorldManager::GetWorldToLoad(ZooAirshipType airship, ActiveWorldState state) {
  if (state == ActiveWorldState::Special_Event) {
    const auto* event =
        SpecialEventManager::Instance()->GetTypedActiveEvent<SpecialEventBaseWithZoneDef>();
    if (event) return event->targetWorld.get();
  }
  if (state == ActiveWorldState::Special_Boss) {
    const Ref<SpecialBossManager> challenge = SpecialBossManager::Instance();
    return GetWorldMetaByArea(challenge->bossMissionActivated()
                                  ? challenge->bossMissionWorld()
                                  : BossMissionManager::Instance()->bossMissionWorld());
  }
  return GetSelectedWorld(airship);
}
WorldMeta* WorldManager::GetWorldToLoad() {
  return GetWorldToLoad(ZooAirshipManager::Instance()->lastAirshipLoaded,
                        GM::Instance()->activeWorldState());
}

bool WorldManager::IsAreaUnlockPrerequisiteComplete(const WorldMeta* world) const {
  return world && IsAreaUnlockPrerequisiteComplete(world->area);
}

bool WorldManager::IsAreaUnlockPrerequisiteComplete(Area area) const {
  ZooAirshipUpgradeControllerBase* airship =
      ZooAirshipUpgradeManager::Instance()->GetUpgradeController(ZooAirshipType::REGULAR);
  if (!airship) return false;
  if (UnlockAreaManager::Instance()->IsPurchasedUnlockArea(area)) return true;
  using Airship = ZooAirshipUpgradeControllerRegular;
  for (const Airship::SpaceDoor& door : Airship::kSpaceDoors)
    if (door.to == area) return airship->GetAreaUpgradeLevel(door.from) >= Airship::kSpaceDoorLevel;
  return true;
}

bool WorldManager::IsFullyUpgraded(Area area) const {
  const WorldMeta* world = GetWorldMetaByArea(area);
  const WorldAnimalMeta* animals = world ? world->worldAnimalMeta() : nullptr;
  if (!animals) return false;
  const Ref<ZooManager> zoo = ZooManager::Instance();
  return std::all_of(animals->animalsMeta.begin(), animals->animalsMeta.end(), [&](auto& kind) {
    return !kind || zoo->GetGenusUpgradeLevel(kind->genusName) >=
                        zoo->GetGenusMaxUpgradeLevel(kind->genusName);
  });
}

}  // namespace game
