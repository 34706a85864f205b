#pragma once

namespace game {

// What analytics call badges: where they come from and what they buy.
struct SwrveBadgeConstants {
  static constexpr const char* PK_CURRENCY_GUIDE = "currency_guide";
  static constexpr const char* PK_CURRENCY_GET_TYPE_LEVEL_UP = "currency_get_type_level_up";
  static constexpr const char* PK_CURRENCY_GET_TYPE_SHOP_BUY = "currency_get_type_shop_buy";
  static constexpr const char* PK_CURRENCY_GET_TYPE_GACHA = "currency_get_type_gacha";
  static constexpr const char* PK_CURRENCY_GET_TYPE_VIDEO_REWARD = "currency_get_type_video_reward";
  static constexpr const char* PK_CURRENCY_GET_TYPE_EVENT = "currency_get_type_event";
  static constexpr const char* PK_CURRENCY_GET_TYPE_OTHER = "currency_get_type_other";
  static constexpr const char* PK_CURRENCY_SHOP = "currency_shop";
  static constexpr const char* PK_CURRENCY_EXCHANGE = "currency_exchange";
  static constexpr const char* PK_CURRENCY_REFRESH_ANIMAL = "currency_refresh_animal";
  static constexpr const char* PK_CURRENCY_REFRESH_HAT = "currency_refresh_hat";
  static constexpr const char* PV_STEP_1_GO = "step_1_go";
  static constexpr const char* PV_STEP_2_BUY = "step_2_buy";
  static constexpr const char* PV_STEP_3_COLLECT = "step_3_collect";
  static constexpr const char* PV_STEP_4_BACK = "step_4_back";
  static constexpr const char* PV_STEP_5_MAP = "step_5_map";
  static constexpr const char* PV_ORNAMENT = "ornament";
  static constexpr const char* PV_DISPLAY = "video_display";
  static constexpr const char* PV_CLICK = "video_click";
  static constexpr const char* PV_SUCCESS = "video_success";
};

}  // namespace game
