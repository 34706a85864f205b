#pragma once

namespace game {

// What analytics call the spring festival.
struct SwrveSpringfestivalConstants {
  static constexpr const char* EVENT_CNY = "springfestival";
  static constexpr const char* PK_CNY_BUTTON = "springfestival_button";
  static constexpr const char* PK_CNY_PAGE = "springfestival_page";
  static constexpr const char* PK_CNY_MISSION_SUCCESS = "springfestival_mission_success";
  static constexpr const char* PK_CNY_EXCHANGE = "springfestival_exchange";
  static constexpr const char* PK_CNY_BUNDLE = "springfestival_bundle";
  static constexpr const char* PK_CNY_RUN = "CNY_run";
  static constexpr const char* PK_CNY_PROP = "springfestival_prop";
  static constexpr const char* PK_CNY_VIDEO_DISPLAY = "springfestival_video_display";
  static constexpr const char* PK_CNY_VIDEO_SUCCESS = "springfestival_video_success";
  static constexpr const char* PK_CNY_VIDEO_CLICK = "springfestival_video_click";
  static constexpr const char* PV_MISSION = "mission";
  static constexpr const char* PV_EXCHANGE = "exchange";
  static constexpr const char* PV_BUNDLE = "bundle";
};

}  // namespace game
