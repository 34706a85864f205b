#include "game/ads_analytics/OnlineVideoData.h"

#include "engine/core/Log.h"
#include "game/ads_analytics/AdManager.h"
#include "game/core/online/OnlineParameter.h"

namespace game {

bool OnlineVideoData::IsEnableType(OnlineVideoType) const {
  NotBuilt("OnlineVideoData::IsEnableType");
  return false;
}
int OnlineVideoData::GetNewMissionIntervalTime() const {
  NotBuilt("OnlineVideoData::GetNewMissionIntervalTime");
  return 300;
}

// ---- what OnlineParameter tells of this block

bool OnlineParameter::IsNewMission() {
  return AdManager::Instance()->videoData.IsEnableType(OnlineVideoType::new_mission);
}
bool OnlineParameter::IsReplaceMission() {
  return AdManager::Instance()->videoData.IsEnableType(OnlineVideoType::replace_mission);
}
bool OnlineParameter::IsDoubleCoins() {
  return AdManager::Instance()->videoData.IsEnableType(OnlineVideoType::double_coins);
}
bool OnlineParameter::IsDoublePresents() {
  return AdManager::Instance()->videoData.IsEnableType(OnlineVideoType::double_presents);
}
int OnlineParameter::GetNewMissionIntervalTime() {
  return AdManager::Instance()->videoData.GetNewMissionIntervalTime();
}

}  // namespace game
