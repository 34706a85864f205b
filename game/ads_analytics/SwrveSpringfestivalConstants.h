#pragma once

namespace game {

// What analytics call the spring festival.
struct SwrveSpringfestivalConstants {
  static constexpr const char* EVENT_CNY = "springfestival";
  static constexpr const char* PK_CNY_VIDEO_SUCCESS = "springfestival_video_success";
};

}  // namespace game
