#include "game/missions/npsMissionControllerRegular.h"

#include <algorithm>
#include <cmath>
#include <stdexcept>

#include "engine/core/Log.h"
#include "engine/core/Random.h"
#include "game/course/LevelSpawner.h"
#include "game/debug/GlobalDebugOptions.h"
#include "game/progression/BoostedRunManager.h"
#include "game/progression/npsManager.h"
#include "game/screens/TutorialController.h"

namespace game {

// ---- when a new mission comes

void npsMissionControllerRegular::TrackRefreshMissions() {
  CleanupMissions();
  if (missionCount() < initialSequenceOfMissions) return TrackInitialMissions();
  if (!IsTrackingFull() && (GlobalDebugOptions::PublicTestCloudEnabled || MayTrackNow()))
    ReportTracked(TrackMission(-1, false));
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

// ---- which one

void npsMissionControllerRegular::MissionFilter_SelectArea(Filter& filter) {
  constexpr int kBetweenThrowbacks = 3;  // missions
  const auto nodes = npsManager::Instance();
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

const Mission* npsMissionControllerRegular::GetRandomMission() {
  if (!missionPool) return nullptr;
  if (const Mission* boss = GetNextBossMission()) return boss;
  Filter filter;
  if (const npsNode* last = npsManager::Instance()->lastNode) {
    MissionFilter_SelectArea(filter);
    MissionFilter_SelectDifficulty(filter, GetMissionsSinceAreaUnlocked(filter.area));
    Log::Info("[NPS] Area = {0}, Difficulty Min = {1}, Max = {2}", ToString(filter.area),
              filter.difficultyMin, filter.difficultyMax);
    if (filter.area != last->area) filter.SelectHardest();
  }
  return PickMission(filter);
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
