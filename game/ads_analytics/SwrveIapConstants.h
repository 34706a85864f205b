#pragma once

namespace game {

// What analytics call the store.
struct SwrveIapConstants {
  static constexpr const char* IAP_PURCHASE = "iap.purchase";
  static constexpr const char* PURCHASE_SUCCESS = "success";
  static constexpr const char* PURCHASE_PAYMENT = "payment";
  static constexpr const char* LION = "lion";
  static constexpr const char* LAMB = "lamb";
  static constexpr const char* LUCKY_LAMB = "luckylamb";
  static constexpr const char* SUBSCRIBE_LUCKULAMB_DISPLAY = "subscription_luckylamb";
  static constexpr const char* SUBSCRIBE_LION_DISPLAY = "subscription_legendarylion";
  static constexpr const char* LUCKULAMB_VIDEO_BTN_CLICK = "lucky_lamb_video";
  static constexpr const char* LION_VIDEO_BTN_CLICK = "legendary_lion_video";
  static constexpr const char* LUCKULAMB_DETAIL_BTN_CLICK = "lucky_lamb_details";
  static constexpr const char* LION_DETAIL_BTN_CLICK = "legendary_lion_details";
  static constexpr const char* DETAILS_BUY_SUCCESS = "details_buy_success";
  static constexpr const char* VIDEO_BUY_SUCCESS = "video_buy_success";
  static constexpr const char* DETAILS_3TIMES_BUY_SUCCESS = "details_3times_buy_success";
  static constexpr const char* VIDEO_3TIMES_BUY_SUCCESS = "video_3times_buy_success";
  static constexpr const char* MAIN_ADD_COIN = "add_coins";
  static constexpr const char* MAIN_ADD_ENERGY = "add_energy";
  static constexpr const char* SHOP_MODEL_REGULAR_SHIP = "shop_model_regular_ship";
  static constexpr const char* SHOP_MODEL_SPACE_SHIP = "shop_model_space_ship";
  static constexpr const char* SUBSCRIPTIOM_LUCKY_LAMB = "subscription_lucky_lamb";
  static constexpr const char* SUBSCRIPTIOM_LEGENDARY_LION = "subscription_legendary_lion";
  static constexpr const char* VIDEO_CLICK = "video_";
  static constexpr const char* DESC_CLICK = "desc_";
};

}  // namespace game
