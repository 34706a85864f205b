#pragma once

namespace game {

// What campaigns call cruises.
struct SwrveOpenBusinessConstants {
  static constexpr const char* EVENT_OPEN_BUSINESS = "Zoo.tour.count";
  static constexpr const char* EVENT_NORMAL_OPEN_BUSINESS = "Zoo_tour_count";
  static constexpr const char* PK_TOTAL_COUNT = "count";
  static constexpr const char* PK_VIDEO_COUNT = "video_count";
};

}  // namespace game
