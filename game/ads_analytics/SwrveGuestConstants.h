#pragma once

namespace game {

// What analytics call players who have not said who they are.
struct SwrveGuestConstants {
  static constexpr const char* EVENT_DEMO = "demo";
  static constexpr const char* PK_DEMO_USER = "demo_user";
  static constexpr const char* PK_CERTIFICATION = "certification";
  static constexpr const char* PK_ALL_AD = "all_ad";
  static constexpr const char* PK_PROGRESS = "progress";
  static constexpr const char* PV_PAY_MEAU = "pay_meau";
  static constexpr const char* PV_TIME_OUT = "time_out";
  static constexpr const char* PV_VIDEO_SHOW = "video_show";
  static constexpr const char* PV_VIDEO_CLICK = "video_click";
  static constexpr const char* PV_VIDEO_SUCCESS = "video_success";
  static constexpr const char* PV_INTERSTITIAL_SUCCESS = "interstitial_success";
};

}  // namespace game
