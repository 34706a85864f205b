#include "game/ads_analytics/OnlineNativeAdData.h"

#include <nlohmann/json.hpp>

#include "game/core/EventTimer.h"
#include "game/core/KaltoNumbersUtils.h"
#include "game/core/online/OnlineDataBase.h"
#include "game/core/online/OnlineParameter.h"

namespace game {

static constexpr const char* kSinceLastNative = "native_ad_interval_time";

void OnlineNativeAdData::Init() {
  const Json block = OnlineDataBase::Parse(OnlineParameter::GetNativeAdData());
  if (!block.is_object()) return;
  const auto on = [&](const char* key) { return block.contains(key) && block[key] == "on"; };
  _enable = on("enable");
  moments_ = {{NativeAdTrigger::MissionUI, on("zoo_to_mission_ui_enable")},
              {NativeAdTrigger::GamePause, on("game_pause_enable")},
              {NativeAdTrigger::GameRetry, on("game_retry_enable")},
              {NativeAdTrigger::GameEnd, on("game_end_enable")}};
  if (block.contains("time_interval"))
    _secondsTimeInterval = KaltoNumbersUtils::ToInt(TextOf(block["time_interval"]));
}

bool OnlineNativeAdData::IsTriggerNativeAd(NativeAdTrigger adTrigger) const {
  const auto moment = moments_.find(adTrigger);
  return moment != moments_.end() && moment->second;
}
bool OnlineNativeAdData::CheckNativeAdIntervalTime() const {
  return EventTimer::TimeSinceEvent(kSinceLastNative) >= _secondsTimeInterval;
}
void OnlineNativeAdData::StartkNativeAdIntervalTime() {
  EventTimer::StartEventTimer(kSinceLastNative);
}

}  // namespace game
