#include "game/missions/npsMissionControllerRegular.h"

#include <algorithm>
#include <cmath>
#include <stdexcept>

#include "engine/core/Log.h"
#include "engine/core/Random.h"
#include "game/course/LevelSpawner.h"
#include "game/progression/BoostedRunManager.h"
#include "game/progression/npsManager.h"
#include "game/screens/TutorialController.h"
#include "game/zoo/ZooManager.h"

namespace game {

// ---- when a new mission comes

void npsMissionControllerRegular::TrackRefreshMissions() {
  CleanupMissions();
  if (missionCount() < initialSequenceOfMissions) return TrackInitialMissions();
  if (!IsTrackingFull() && MayTrackNow()) ReportTracked(TrackMission(-1, false));
}

// In the order of their ids: one at a time, later two.
void npsMissionControllerRegular::TrackInitialMissions() {
  constexpr int kSingleMissions = 3;
  if (TutorialController::Instance()->activeState != eTutorialState::Inactive) return;
  const int done = missionCount();
  const int atOnce = done >= kSingleMissions ? 2 : 1;
  const int first = done + TrackedMissionCount(), end = done + atOnce;
  for (int id = first; id < end && id < initialSequenceOfMissions; ++id)
    ReportTracked(TrackMission(id, true));
}

int npsMissionControllerRegular::MissionsSinceWorldUnlock() const {
  throw std::logic_error("Shouldn't be used by nps");
}

int npsMissionControllerRegular::GetMissionsSinceAreaUnlocked(Area area) const {
  const auto& done = LevelSpawner::Instance()->missionsInWorld;
  const auto world = static_cast<size_t>(area);
  if (area == Area::None || world >= done.size()) return 0;
  if (done[world] < 0) Log::Error("Negative Mission Count");
  return std::max<int>(0, done[world]);
}

// ---- which one

void npsMissionControllerRegular::MissionFilter_SelectArea(Filter& filter) {
  constexpr int kAlwaysNewest = 40, kAnyArea = 90, kBetweenThrowbacks = 3;  // missions
  const auto nodes = npsManager::Instance();
  if (!nodes->lastNode) return;
  filter.area = nodes->lastNode->area;
  const int done = GetMissionsSinceAreaUnlocked(filter.area);
  if (done <= kAlwaysNewest) return;
  if (done > kAnyArea ||
      (missionsSinceThrowback > kBetweenThrowbacks && Random::Range(0, 3) == 1)) {
    if (!nodes->unlockedAreas.empty()) filter.area = Random::Pick(nodes->unlockedAreas);
    missionsSinceThrowback = 0;
  } else {
    ++missionsSinceThrowback;
  }
}

void npsMissionControllerRegular::MissionFilter_SelectDifficulty(Filter& filter) const {
  const auto& best = LevelSpawner::Instance()->bestDistances;
  const auto world = static_cast<size_t>(filter.area);
  const int distance = world < best.size() ? static_cast<int>(best[world]) : 0;
  const int skill =
      distance / 700 +
      GetMissionsSinceAreaUnlocked(filter.area) / (filter.area <= Area::Savannah ? 10 : 20) +
      static_cast<int>(std::floor(ZooManager::Instance()->RatioOfAnimalsTamed(filter.area) * 5));
  filter.difficultyMin = skill >= 13 ? 2 : skill >= 7 ? 1 : 0;
  filter.difficultyMax = skill >= 10 ? 2 : skill >= 5 ? 1 : 0;
}

const Mission* npsMissionControllerRegular::GetRandomMission() {
  if (!missionPool) return nullptr;
  if (const Mission* boss = GetNextBossMission()) return boss;
  Filter filter;
  MissionFilter_SelectArea(filter);
  MissionFilter_SelectDifficulty(filter);
  Log::Info("[NPS] Area = {0}, Difficulty Min = {1}, Max = {2}", ToString(filter.area),
            filter.difficultyMin, filter.difficultyMax);
  const npsNode* last = npsManager::Instance()->lastNode;
  // From other areas than the newest come the hardest only.
  const auto suits = [&](const Mission& mission) {
    if (mission.areaReq != filter.area) return false;
    if (mission.isBossMission()) return true;
    if (!last) return false;
    if (mission.areaReq != last->area) return mission.difficulty == 2;
    return mission.difficulty >= filter.difficultyMin && mission.difficulty <= filter.difficultyMax;
  };
  return PickMission(missionPool->GetFilteredList([&](const Mission& mission) {
    return !IsStructureTracked(mission) && suits(mission) && mission.CheckAvailabilities();
  }),
                     true);
}

// ---- their end

std::shared_ptr<Mission> npsMissionControllerRegular::OnMissionReward(int slotIdx) {
  MissionProgress* progress = GetMissionProgress(slotIdx);
  auto mission = progress ? progress->OnReward() : nullptr;
  if (!mission) return nullptr;
  auto& done = LevelSpawner::Instance()->missionsInWorld;
  if (const auto world = static_cast<size_t>(mission->areaReq); world < done.size()) ++done[world];
  ++missionCount();
  Pay(*mission);
  const auto boosts = BoostedRunManager::Instance();
  boosts->EarnTickets(boosts->ticketsFromMissions);
  return mission;
}

}  // namespace game
