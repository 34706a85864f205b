#pragma once

namespace game {

// What analytics call the anniversary.
struct SwrveAnniversaryConstants {
  static constexpr const char* EVENT_ANNIVERSARY = "anniversary";
  static constexpr const char* PK_ANNIVERSARY_VIDEO_SUCCESS =
      "anniversary_video_click";  // the services know these two the wrong way round
};

}  // namespace game
