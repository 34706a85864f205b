#pragma once

namespace game {

// What analytics call the boss challenge.
struct SwrveSpecialBossConstants {
  static constexpr const char* EVENT_BOSS = "boss";
  static constexpr const char* PK_SPECIAL_BOSS_CLICK = "boss_button";
  static constexpr const char* PK_SPECIAL_BOSS_START = "boss_start";
  static constexpr const char* PK_SPECIAL_BOSS_CATCH = "catch_success";
  static constexpr const char* PK_SPECIAL_BOSS_DETAILS = "boss_details";
  static constexpr const char* PK_SPECIAL_BOSS_DETAILS_BUY_CLICK = "details_butbutton";
  static constexpr const char* PK_SPECIAL_BOSS_DETAILS_BUY_SUCCESS = "details_buy";
  static constexpr const char* PK_SPECIAL_BOSS_NOTIFICATION_DISPLAY = "buybutton_display";
  static constexpr const char* PK_SPECIAL_BOSS_NOTIFICATION_CLICK = "end_boss_buy_click";
  static constexpr const char* PK_SPECIAL_BOSS_NOTIFICATION_BUY_SUCCESS = "boss_buy";
  static constexpr const char* PK_DETAILS_CLICK = "details_button";
  static constexpr const char* PK_VIP_DETAILS_CLICK = "vip_details_button";
  static constexpr const char* PK_MAIN_UI_CATCH_CLICK = "click_catch";
  static constexpr const char* PK_NO_BOSS_START = "no_boss_start";
  static constexpr const char* PK_HAS_BOSS_START = "have_boss_start";
  static constexpr const char* PK_RETRY_CLICK = "continue_button";
  static constexpr const char* PK_CATCH_GET_PERSENT = "catch_success_lantern";
  static constexpr const char* PK_GET_PERSENT = "get_lantern";
  static constexpr const char* PK_EVENT_REWARD = "event_reward";
  static constexpr const char* PK_AD_ADD_TIMES_DISPLAY = "ad_add_times_display";
  static constexpr const char* PK_AD_ADD_TIMES_CLICK = "ad_add_times_click";
  static constexpr const char* PK_AD_ADD_TIMES_SUCCESS = "ad_add_times_success";
  static constexpr const char* PK_AD_ADD_TIMES_END_DISPLAY = "ad_add_times_end_display";
  static constexpr const char* PK_AD_ADD_TIMES_END_CLICK = "ad_add_times_end_click";
  static constexpr const char* PK_AD_ADD_TIMES_END_SUCCESS = "ad_add_times_end_success";
  static constexpr const char* PK_AD_DOUBLE_REWARD_DISPLAY = "ad_double_reward_display";
  static constexpr const char* PK_AD_DOUBLE_REWARD_CLICK = "ad_double_reward_click";
  static constexpr const char* PK_AD_DOUBLE_REWARD_SUCCESS = "ad_double_reward_success";
  static constexpr const char* PK_BUNDLE_REWARD = "bundle_reward";
};

}  // namespace game
