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

}  // namespace game
