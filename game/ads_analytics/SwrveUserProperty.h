#pragma once

namespace game {

// What campaigns know of a player.
struct SwrveUserProperty {
  // ---- saved counts and marks
  static constexpr const char* APP_TOTAL_START_COUNT = "app_total_start_count";
  static constexpr const char* APP_START_COUNT = "app_start_count";  // days with a start
  static constexpr const char* APP_START_COUNT_NEW = "app_start_count_new";
  static constexpr const char* SPACE_PLAY_COUNT = "space_play_count";
  static constexpr const char* REGULAR_PLAY_COUNT = "regular_play_count";
  static constexpr const char* SALE_CLICK_COUNT = "sale_click_count";
  static constexpr const char* FIRST_PURCHASE = "first_purchase";
  static constexpr const char* PURCHASE_AREA = "purchase_";  // and the area
  static constexpr const char* ALL_VIDEO_WATCH = "all_video_watch";
  static constexpr const char* ALL_INTER_WATCH = "all_inter_watch";
  static constexpr const char* VISIT_DOUBLE_VIDEO_WATCH = "visit_double_video_watch";
  static constexpr const char* REFRESH_MISSION_VIDEO_WATCH = "refresh_mission_video_watch";
  static constexpr const char* REVIVE_VIDEO_WATCH = "revive_video_watch";
  static constexpr const char* DOUBLE_COIN_VIDEO_WATCH = "double_coin_video_watch";
  static constexpr const char* VIP_LEVEL = "Vip_Level";
  static constexpr const char* BADGE_PAY_USER = "currency_pay_user";
  // ---- found out each time
  static constexpr const char* FIRST_PURCHASE_IAPID = "first_purchase_iapId";
  static constexpr const char* NPS_ABTEST = "user_NPS_ABtest";
  static constexpr const char* NPS_ABTEST_V2 = "user_NPS_ABtest_v2";
  static constexpr const char* CHANNEL = "channel";
};

}  // namespace game
