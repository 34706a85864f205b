#pragma once

namespace game {

// What analytics call Christmas.
struct SwrveSpecialEventConstants {
  static constexpr const char* EVENT_CHRISTMAS = "christmas";
  static constexpr const char* PK_CHRISTMAS_BUTTON = "christmas_button";
  static constexpr const char* PK_CHRISTMAS_PAGE = "christmas_page";
  static constexpr const char* PK_CHRISTMAS_MISSION_SUCCESS = "christmas_mission_success";
  static constexpr const char* PK_CHRISTMAS_EXCHANGE = "christmas_exchange";
  static constexpr const char* PK_CHRISTMAS_BUNDLE = "christmas_bundle";
  static constexpr const char* PK_CHRISTMAS_RUN = "christmas_run";
  static constexpr const char* PK_CHRISTMAS_PROP = "christmas_prop";
  static constexpr const char* PK_CHRISTMAS_VIDEO_DISPLAY = "christmas_video_display";
  static constexpr const char* PK_CHRISTMAS_VIDEO_SUCCESS = "christmas_video_success";
  static constexpr const char* PK_CHRISTMAS_VIDEO_CLICK = "christmas_video_click";
  static constexpr const char* PV_MISSION = "mission";
  static constexpr const char* PV_EXCHANGE = "exchange";
  static constexpr const char* PV_BUNDLE = "bundle";
};

}  // namespace game
