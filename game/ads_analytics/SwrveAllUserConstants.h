#pragma once

namespace game {

// What analytics call the advertisements of all players.
struct SwrveAllUserConstants {
  static constexpr const char* EVENT_ALL_USER_AD = "alluser_ad";
  static constexpr const char* PV_VIDEO_SUCCESS = "video_success";
  static constexpr const char* PV_INTERSTITIAL_SUCCESS = "interstitial_success";
};

}  // namespace game
