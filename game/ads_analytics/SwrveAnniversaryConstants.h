#pragma once

namespace game {

// What analytics call the anniversary.
struct SwrveAnniversaryConstants {
  static constexpr const char* EVENT_ANNIVERSARY = "anniversary";
  static constexpr const char* PK_ANNIVERSARY_BUTTON = "anniversary_button";
  static constexpr const char* PK_ANNIVERSARY_DISPLAY = "anniversary_display";
  static constexpr const char* PK_ANNIVERSARY_MISSION_SUCCESS = "anniversary_mission_success";
  static constexpr const char* PK_ANNIVERSARY_EXCHANGE = "anniversary_exchange";
  static constexpr const char* PK_ANNIVERSARY_BUNDLE =
      "anniversaryl_bundle";  // as the services spell it
  static constexpr const char* PK_ANNIVERSARY_VIDEO_DISPLAY = "anniversary_video_display";
  static constexpr const char* PK_ANNIVERSARY_VIDEO_SUCCESS =
      "anniversary_video_click";  // the services know these two the wrong way round
  static constexpr const char* PK_ANNIVERSARY_VIDEO_CLICK = "anniversary_video_success";
  static constexpr const char* PV_MISSION = "mission";
  static constexpr const char* PV_EXCHANGE = "exchange";
  static constexpr const char* PV_BUNDLE = "bundle";
};

}  // namespace game
