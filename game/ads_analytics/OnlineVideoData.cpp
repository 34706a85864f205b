#include "game/ads_analytics/OnlineVideoData.h"

#include "engine/core/Log.h"

namespace game {

bool OnlineVideoData::IsEnableType(OnlineVideoType) const {
  NotBuilt("OnlineVideoData::IsEnableType");
  return false;
}
int OnlineVideoData::GetNewMissionIntervalTime() const {
  NotBuilt("OnlineVideoData::GetNewMissionIntervalTime");
  return 300;
}

}  // namespace game
