#include "game/missions/MissionManager.h"

#include "engine/core/Log.h"

namespace game {

FIELDS(MissionManager, missionCooldown)

MissionControllerBase* MissionManager::GetMissionController(ZooAirshipType) const {
  NotBuilt("MissionManager::GetMissionController");
  return {};
}
void MissionManager::AddMissionProgress(MissionTask, float) {
  NotBuilt("MissionManager::AddMissionProgress");
}

void MissionManager::StartRun() { NotBuilt("MissionManager::StartRun"); }
MissionControllerBase* MissionManager::GetActiveMissionController() const {
  NotBuilt("MissionManager::GetActiveMissionController");
  return {};
}

void MissionManager::EndRun() { NotBuilt("MissionManager::EndRun"); }
void MissionManager::ResetStreakMissions() { NotBuilt("MissionManager::ResetStreakMissions"); }
void MissionManager::RewardMission(int) { NotBuilt("MissionManager::RewardMission"); }

float MissionManager::GetRawMissionValue(int) {
  engine::NotBuilt("MissionManager::GetRawMissionValue");
  return {};
}
MissionProgress* MissionManager::TryTrackingMission(int) {
  engine::NotBuilt("MissionManager::TryTrackingMission");
  return {};
}
int MissionManager::TimeTillNextMission() const {
  engine::NotBuilt("MissionManager::TimeTillNextMission");
  return {};
}

std::vector<MissionControllerBase*> MissionManager::GetMissionControllers() const {
  engine::NotBuilt("MissionManager::GetMissionControllers");
  return {};
}

void MissionManager::Initialise() { NotBuilt("MissionManager::Initialise"); }

void MissionManager::InitialiseBackwardsCompatibility() {
  NotBuilt("MissionManager::InitialiseBackwardsCompatibility");
}

}  // namespace game
