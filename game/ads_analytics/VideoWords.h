#pragma once
#include "game/ads_analytics/AdvertingAnalyticConstants.h"
#include "game/ads_analytics/SwrveAdsConstants.h"
#include "game/ads_analytics/SwrvePreloadKey.h"
#include "game/platform/KaltoNxoConstants.h"  // AdEvent

namespace game {

// What the services call the video of one place.
struct VideoWords {
  const char *shown, *clicked, *watched, *skipped, *failed;  // for the publisher
  const char *campaign, *detail;                             // for campaigns
  const char* place;                                         // for both
};

namespace Videos {
using Words = AdvertingAnalyticConstants;
inline constexpr VideoWords kMoreVisitors{Words::VISIT_DOUBLE_REWARD_SHOW,
                                          Words::VISIT_DOUBLE_REWARD_CLICK,
                                          Words::VISIT_DOUBLE_REWARD_SUCCESS,
                                          Words::VISIT_DOUBLE_REWARD_VEDIO_SKIP,
                                          Words::VISIT_DOUBLE_REWARD_VEDIO_FAILED,
                                          Words::SWRVE_EVENT_VISIT_DOUBLE_REWARD,
                                          SwrvePreloadKey::ADVERT_VISIT_DOUBLE_SECOND_EVENTS,
                                          SwrveAdsConstants::DOUBLE_GATE};
inline constexpr VideoWords kNewMission{Words::REFRESH_MISSION_REWARD_SHOW,
                                        Words::REFRESH_MISSION_REWARD_CLICK,
                                        Words::REFRESH_MISSION_REWARD_SUCCESS,
                                        Words::REFRESH_MISSION_REWARD_VEDIO_SKIP,
                                        Words::REFRESH_MISSION_REWARD_VEDIO_FAILED,
                                        Words::SWRVE_EVENT_REFRESH_MISSION_REWARD,
                                        SwrvePreloadKey::REFRESH_MISSION_SECOND_EVENTS,
                                        SwrveAdsConstants::NEW_MISSION};
inline constexpr VideoWords kOtherMission{Words::CHANGED_MISSION_REWARD_SHOW,
                                          Words::CHANGED_MISSION_REWARD_CLICK,
                                          Words::CHANGED_MISSION_REWARD_SUCCESS,
                                          Words::CHANGED_MISSION_REWARD_VEDIO_SKIP,
                                          Words::CHANGED_MISSION_REWARD_VEDIO_FAILED,
                                          Words::SWRVE_EVENT_CHANGED_MISSION_REWARD,
                                          SwrvePreloadKey::CHANGED_MISSION_SECOND_EVENTS,
                                          SwrveAdsConstants::CHANGE_MISSION};
inline constexpr VideoWords kRevive{Words::RELIVE_SHOW,
                                    Words::RELIVE_CLICK,
                                    Words::RELIVE_SUCCESS,
                                    Words::RELIVE_VEDIO_SKIP,
                                    Words::RELIVE_VEDIO_FAILED,
                                    Words::SWRVE_EVENT_RELIVE,
                                    SwrvePreloadKey::RELIVE_SECOND_EVENTS,
                                    SwrveAdsConstants::REVIVE};
inline constexpr VideoWords kDoubleCoins{Words::GENERATE_DOUBLE_COIN_SHOW,
                                         Words::GENERATE_DOUBLE_COIN_CLICK,
                                         Words::GENERATE_DOUBLE_COIN_SUCCESS,
                                         Words::GENERATE_DOUBLE_COIN_VEDIO_SKIP,
                                         Words::GENERATE_DOUBLE_COIN_VEDIO_FAILED,
                                         Words::SWRVE_EVENT_GENERATE_DOUBLE_COIN,
                                         SwrvePreloadKey::GENERATE_DOUBLE_COIN_SECOND_EVENTS,
                                         SwrveAdsConstants::DOUBLE_ROUND_COIN};
VideoWords DoubleCoins();  // which may be more than doubled
}  // namespace Videos

void ReportVideoShown(const VideoWords& words);  // the player sees the offer
void ReportVideoClick(const VideoWords& words);
void ReportVideoResult(const VideoWords& words, AdEvent result);

}  // namespace game
