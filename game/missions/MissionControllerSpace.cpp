#include "game/missions/MissionControllerSpace.h"

#include <algorithm>

#include "game/core/save/Cloud.h"
#include "game/core/save/KaltoPrefs.h"
#include "game/progression/ZooAirshipUpgradeControllerSpace.h"
#include "game/progression/ZooAirshipUpgradeManager.h"
#include "game/run/WorldManager.h"
#include "game/run/WorldMeta.h"

namespace game {

static ZooAirshipUpgradeControllerSpace* SpaceUpgrades() {
  return dynamic_cast<ZooAirshipUpgradeControllerSpace*>(
      ZooAirshipUpgradeManager::Instance()->GetUpgradeController(ZooAirshipType::SPACE));
}

Area MissionControllerSpace::GetMissionArea() const {
  const WorldMeta* world = WorldManager::Instance()->GetSelectedWorld(ZooAirshipType::SPACE);
  return world ? world->area : Area::None;
}

std::string MissionControllerSpace::GetAreaCloudKey(Area area) {
  return area == Area::None ? "" : "missionSpace_" + ToString(area);
}
std::string MissionControllerSpace::GetAreaCloudKey(Area area, int slotIdx) {
  return area == Area::None ? "" : fmt::format("{}_{}", GetAreaCloudKey(area), slotIdx);
}

// ---- three at a time

void MissionControllerSpace::TrackRefreshMissions() {
  CleanupMissions();
  ZooAirshipUpgradeControllerSpace* upgrades = SpaceUpgrades();
  if (!trackedMissions.empty() || !upgrades || !upgrades->IsUpgradePossible(GetMissionArea()))
    return;
  while (!IsTrackingFull()) {
    const MissionProgress* tracked = TrackMission(-1, false);
    if (!tracked) return;
    ReportTracked(tracked);
  }
}

void MissionControllerSpace::UpdateMissionDifficulty() {
  const int count = missionCount();
  difficultyMin = count >= 150 ? 2 : count >= 75 ? 1 : 0;
  difficultyMax = count >= 105 ? 2 : count >= 30 ? 1 : 0;
}

// No two of a set are alike: eggs or not, in one run or in many.
static bool IsAlike(const Mission& a, const Mission& b) {
  const auto wantsEggs = [](const Mission& m) { return m.task == MissionTask::eggsCollected; };
  const auto lasts = [](const Mission& m) {
    return m.resetCondition == MissionResetCondition::never;
  };
  return wantsEggs(a) == wantsEggs(b) && lasts(a) == lasts(b);
}

bool MissionControllerSpace::IsNew(const Mission& mission) const {
  return std::none_of(trackedMissions.begin(), trackedMissions.end(), [&](const auto& progress) {
    return !progress->IsComplete() && IsAlike(*progress->missionInstance, mission);
  });
}

const Mission* MissionControllerSpace::GetRandomMission() {
  if (!missionPool) return nullptr;
  UpdateMissionDifficulty();
  return PickMission(missionPool->GetFilteredList([&](const Mission& mission) {
    bool isDone = false;
    return mission.difficulty >= difficultyMin && mission.difficulty <= difficultyMax &&
           IsNew(mission) && VerifyTrackedMission(mission, isDone);
  }),
                     false);
}

// Also when they have become harder meanwhile, or a newer table has made one like another: else
// what is done of a set would be lost.
bool MissionControllerSpace::VerifyTrackedMission(const Mission& mission, bool&) {
  return mission.areaReq == GetMissionArea() && mission.CheckAvailabilities();
}

int MissionControllerSpace::GetTrackedMissionCountForArea(Area area) const {
  int count = 0;
  for (int slot = 0; slot < MaxTrackedMissionCount; ++slot) {
    const std::string key = GetAreaCloudKey(area, slot);
    const int status =
        KaltoPrefs::GetInt(key + "Status", static_cast<int>(MissionStatus::rewarded));
    count += KaltoPrefs::GetInt(key + "ID", -1) >= 0 &&
             status == static_cast<int>(MissionStatus::active);
  }
  return count;
}

// They are counted for the world that was chosen when the game began.
int MissionControllerSpace::TotalMissionCount() {
  int total = 0;
  if (const ZooAirshipUpgradeControllerSpace* ship = SpaceUpgrades())
    for (const Area area : ship->areaUnlockOrder)
      total += CloudInt(GetAreaCloudKey(area) + "Count", PersistenceType::Highest);
  return total;
}

// ---- their end

void MissionControllerSpace::EndRun() {
  TrackRefreshMissions();
  MissionControllerBase::EndRun();
}

std::shared_ptr<Mission> MissionControllerSpace::OnMissionReward(int slotIdx) {
  auto mission = MissionControllerBase::OnMissionReward(slotIdx);
  if (mission && TrackedMissionCount() == 0) PaySet();
  if (mission) Cloud::Provider().Storage.Save();
  return mission;
}

// With the last mission, not with the screen that follows: the player may leave in between.
void MissionControllerSpace::PaySet() {
  CleanupMissions();
  if (ZooAirshipUpgradeControllerSpace* upgrades = SpaceUpgrades())
    upgrades->OnMissionSetComplete();
}

void MissionControllerSpace::OnPostMissionRewards() {
  if (TrackedMissionCount() == 0) {
    if (!trackedMissions.empty()) PaySet();
    TrackRefreshMissions();
    Cloud::Provider().Storage.Save();
  }
  UpdateMissionBars();
}

void MissionControllerSpace::OnAreaChanged() {
  for (const auto& progress : trackedMissions) progress->BoostSpawns(false);
  trackedMissions.clear();
  LoadTrackedMissions();
}

}  // namespace game
