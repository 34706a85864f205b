#include "game/missions/MissionControllerBase.h"

#include "engine/core/Log.h"

namespace game {

MissionProgress* MissionControllerBase::TrackedBossMission() const {
  NotBuilt("MissionControllerBase::TrackedBossMission");
  return nullptr;
}

int MissionControllerBase::GetTrackedMissionCountForArea(Area) const {
  NotBuilt("MissionControllerBase::GetTrackedMissionCountForArea");
  return 0;
}
int MissionControllerBase::MissionsSinceWorldUnlock() const {
  NotBuilt("MissionControllerBase::MissionsSinceWorldUnlock");
  return 0;
}
float MissionControllerBase::GetABTestMissionRequirementMultiplier() const {
  NotBuilt("MissionControllerBase::GetABTestMissionRequirementMultiplier");
  return 1;
}
void MissionControllerBase::RewardCompletedMissions() {
  NotBuilt("MissionControllerBase::RewardCompletedMissions");
}
int MissionControllerBase::TrackedMissionCount() const {
  engine::NotBuilt("MissionControllerBase::TrackedMissionCount");
  return {};
}
std::string MissionControllerBase::GetCloudKey() const {
  NotBuilt("MissionControllerBase::GetCloudKey");
  return {};
}
CloudInt& MissionControllerBase::missionCount() {
  if (!missionCount_) missionCount_.emplace(GetCloudKey() + "Count", PersistenceType::Highest);
  return *missionCount_;
}

void MissionControllerBase::TrackRefreshMissions() {
  engine::NotBuilt("MissionControllerBase::TrackRefreshMissions");
}

}  // namespace game
