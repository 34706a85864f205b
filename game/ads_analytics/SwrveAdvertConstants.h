#pragma once

namespace game {

// What analytics call advertisements that were seen.
struct SwrveAdvertConstants {
  static constexpr const char* EVENT_VIDEO_IMPRESSION = "video.impression";
  static constexpr const char* EVENT_INTER_IMPRESSION = "interstitial.impression";
  static constexpr const char* EVENT_OLD_VIDEO_IMPRESSION = "old.video.impression";
  static constexpr const char* EVENT_OLD_INTER_IMPRESSION = "old.interstitial.impression";
  static constexpr const char* PK_VIDEO_IMPRESSION = "video_impression";
  static constexpr const char* PK_INTER_IMPRESSION = "interstitial_impression";
  static constexpr const char* PK_OLD_VIDEO_IMPRESSION = "old_video_impression";
  static constexpr const char* PK_OLD_INTER_IMPRESSION = "old_interstitial_impression";
};

}  // namespace game
