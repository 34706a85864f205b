#pragma once

namespace game {

// What analytics call the store.
struct SwrveIapConstants {
  static constexpr const char* IAP_SHOP = "iap.shop";
  static constexpr const char* IAP_TABS = "iap.tabs";
  static constexpr const char* IAP_PURCHASE = "iap.purchase";
  static constexpr const char* IAP_PREVIEW = "iap.preview";
  static constexpr const char* IAP_MYSTERY_TOUR = "iap.mystery.tour";
  static constexpr const char* IAP_TRADER = "iap.trader";
  static constexpr const char* IAP_SUBSCRIPTION_PURCHASE_TIMES = "iap.subscription.purchase.times";
  static constexpr const char* IAP_SUBSCRIPTION = "iap.subscription";
  static constexpr const char* EVENT_IAP_SUBSCRIPTION = "iap_subscription";
  static constexpr const char* IAP_PAY = "iap.pay";
  static constexpr const char* IAP_MAP_SALE = "iap.mapsale";
  static constexpr const char* EVENT_IAP_MAP_SALE = "Iap_Map_Sale";
  static constexpr const char* ENTRANCE = "entrance";
  static constexpr const char* TAB_DISPLAY = "display";
  static constexpr const char* PURCHASE_CLICK = "click";
  static constexpr const char* PURCHASE_SUCCESS = "success";
  static constexpr const char* PURCHASE_PAYMENT = "payment";
  static constexpr const char* PREVIEW_IAP_NAME = "iap_name";
  static constexpr const char* TOUR_STATUS = "status";
  static constexpr const char* TRADER_ENTER = "enter";
  static constexpr const char* TRADER_PURCHASE = "purchase";
  static constexpr const char* CAPTURE_ENDANGERED_ANIMAL = "capture_endangered_animal";
  static constexpr const char* LION = "lion";
  static constexpr const char* LAMB = "lamb";
  static constexpr const char* LUCKY_LAMB = "luckylamb";
  static constexpr const char* PAY_VALUE = "pay_value";
  static constexpr const char* MAP_PUSH = "map_push";
  static constexpr const char* BUTTON_CLICK = "button_click";
  static constexpr const char* MAP_SHOW = "map_show";
  static constexpr const char* MAP_BUY = "map_buy";
  static constexpr const char* SUBSCRIBE_HOME_BTN_CLICK = "subscription_button";
  static constexpr const char* SUBSCRIBE_LUCKULAMB_DISPLAY = "subscription_luckylamb";
  static constexpr const char* SUBSCRIBE_LION_DISPLAY = "subscription_legendarylion";
  static constexpr const char* LUCKULAMB_VIDEO_BTN_CLICK = "lucky_lamb_video";
  static constexpr const char* LION_VIDEO_BTN_CLICK = "legendary_lion_video";
  static constexpr const char* LUCKULAMB_DETAIL_BTN_CLICK = "lucky_lamb_details";
  static constexpr const char* LION_DETAIL_BTN_CLICK = "legendary_lion_details";
  static constexpr const char* LION_PUSH = "legendary_lion_dpush";
  static constexpr const char* DETAILS_BUY_SUCCESS = "details_buy_success";
  static constexpr const char* VIDEO_BUY_SUCCESS = "video_buy_success";
  static constexpr const char* DETAILS_3TIMES_BUY_SUCCESS = "details_3times_buy_success";
  static constexpr const char* VIDEO_3TIMES_BUY_SUCCESS = "video_3times_buy_success";
  static constexpr const char* MAIN_ADD_COIN = "add_coins";
  static constexpr const char* MAIN_ADD_ENERGY = "add_energy";
  static constexpr const char* LACK_COINS_NOTIFICATION = "lack_coins_notification";
  static constexpr const char* LACK_ENERGY_NOTIFICATION = "lack_energy_notification";
  static constexpr const char* SETTINGS_MENU = "settings_menu";
  static constexpr const char* SHOP_MODEL_REGULAR_SHIP = "shop_model_regular_ship";
  static constexpr const char* SHOP_MODEL_SPACE_SHIP = "shop_model_space_ship";
  static constexpr const char* KT_PUSH = "kt_push";
  static constexpr const char* SWRVE_PUSH = "swrve_push";
  static constexpr const char* SALES_BUTTON = "sales_button";
  static constexpr const char* ROCKET_BUTTOM = "rocket_button";
  static constexpr const char* STORE_SALE = "store_sale";
  static constexpr const char* STORE_COINS = "store_coins";
  static constexpr const char* STORE_EPIC_ANIMALS = "store_epic_animals";
  static constexpr const char* STORE_MAP = "store_map";
  static constexpr const char* STORE_ENERGY = "store_energy";
  static constexpr const char* STORE_BADGE = "store_badge";
  static constexpr const char* SUBSCRIPTIOM_LUCKY_LAMB = "subscription_lucky_lamb";
  static constexpr const char* SUBSCRIPTIOM_LEGENDARY_LION = "subscription_legendary_lion";
  static constexpr const char* PREVIEW_MAP_JURASSIC = "map_jurassic";
  static constexpr const char* PREVIEW_MAP_OLYMPUS = "map_olympus";
  static constexpr const char* PREVIEW_MAP_GARDEN = "map_garden";
  static constexpr const char* PREVIEW_MAP_GREATWALL = "map_greatwall";
  static constexpr const char* PREVIEW_LUCKKY_LAMB = "subscription_lucky_lamb";
  static constexpr const char* PREVIEW_LEGENDARY_LION = "subscription_legendary_lion";
  static constexpr const char* TOUR_DISPLAY = "display";
  static constexpr const char* TOUR_OPEN = "open";
  static constexpr const char* TOUR_COLLECT = "collect";
  static constexpr const char* SALE_PUSH = "sale_push";
  static constexpr const char* CLICK = "click";
  static constexpr const char* DISPLAY = "display";
  static constexpr const char* VIDEO_CLICK = "video_";
  static constexpr const char* DESC_CLICK = "desc_";
};

}  // namespace game
