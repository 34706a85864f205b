#pragma once

namespace game {

// What analytics call Christmas.
struct SwrveSpecialEventConstants {
  static constexpr const char* EVENT_CHRISTMAS = "christmas";
  static constexpr const char* PK_CHRISTMAS_VIDEO_SUCCESS = "christmas_video_success";
};

}  // namespace game
