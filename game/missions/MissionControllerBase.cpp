#include "game/missions/MissionControllerBase.h"

#include "engine/core/Log.h"

namespace game {

MissionProgress* MissionControllerBase::TrackedBossMission() const {
  NotBuilt("MissionControllerBase::TrackedBossMission");
  return nullptr;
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
