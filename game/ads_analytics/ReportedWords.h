#pragma once

namespace game {

// Words of the services that only assets/ads_analytics/Reports.json says. Those that the code says
// as well stand in headers of their own.

// What analytics call breeding and what comes of it.
struct BirthConstants {
  static constexpr const char* BIRTH_UI = "Social_Birth_Ui";
  static constexpr const char* BIRTH_SHARE = "Social_Birth_ShareBtn";
  static constexpr const char* BIRTH_SHARE_SUCCESS = "Social_Birth_Share_Success";
  static constexpr const char* BIRTH_SPEEDUP = "Brith_SpeedUP";
  static constexpr const char* BIRTH_SPEEDUP_MAIN = "Main";
  static constexpr const char* BIRTH_SPEEDUP_ENDGAME = "EndGame";
  static constexpr const char* BIRTH_FOLLOW = "Brith_Follow";
  static constexpr const char* BIRTH_CHECK = "Brith_Check";
};

// What analytics call the taming of animals.
struct CaptureAnimalConstants {
  static constexpr const char* EVENT_CAPTURE_ANIMAL = "Capture_Animal";
  static constexpr const char* SWRVE_EVENT_CAPTURE_ANIMAL = "Capture_Animal";
  static constexpr const char* APPFLYER_FIRST_BREEDING = "AF_First_Breeding";
};

// What analytics call a player's preferences.
struct FavourAnalyticConstants {
  static constexpr const char* HABIT_DONT_UPGRADE = "Habit_dont_Upgrade";
};

// What analytics call requests to the live operations, and what their offers sell.
struct LiveOpsAnalyticConstants {
  static constexpr const char* LIVE_OPS_REQUEST_DATA = "LiveOps_Request_Data";
  static constexpr const char* LIVE_OPS_REQUEST_SUCCESS = "LiveOps_Request_Success";
  static constexpr const char* LIVE_OPS_REQUEST_FAIL = "LiveOps_Request_Fail";
  static constexpr const char* LIVE_OPS_REQUEST_PERMANENT_DATA = "LiveOps_Request_Permanent_Data";
  static constexpr const char* LIVE_OPS_REQUEST_PERMANENT_SUCCESS =
      "LiveOps_Request_Permanent_Success";
  static constexpr const char* LIVE_OPS_REQUEST_PERMANENT_FAIL = "LiveOps_Request_Permanent_Fail";
  static constexpr const char* LIVE_OPS_REQUEST_VIP_DATA = "LiveOps_Request_Vip_Data";
  static constexpr const char* LIVE_OPS_REQUEST_VIP_SUCCESS = "LiveOps_Request_Vip_Success";
  static constexpr const char* LIVE_OPS_REQUEST_VIP_FAIL = "LiveOps_Request_Vip_Fail";
  static constexpr const char* LIVE_OPS_IAP_CLICK = "LiveOps_Iap_Click";
  static constexpr const char* LIVE_OPS_IAP_BUY = "LiveOps_Iap_Buy";
  static constexpr const char* SWRVE_EVENT_LIVEOPS_REQUEST = "LiveOps.Request";
  static constexpr const char* SWRVE_EVENT_LIVEOPS_PERMANENT_REQUEST = "LiveOps.PermanentRequest";
  static constexpr const char* SWRVE_EVENT_LIVEOPS_VIP_REQUEST = "LiveOps.VipRequest";
  static constexpr const char* SWRVE_EVENT_LIVEOPS_IAP = "LiveOps.IAP";
};

// What analytics call advertisements that stand in the zoo.
struct SwrveAdmixConstants {
  static constexpr const char* EVENT_ADMIX = "admix";
  static constexpr const char* PK_ADMIX = "admix_ad";
};

// What analytics call the way back from a photo.
struct SwrveBackConstants {
  static constexpr const char* EVENT_BACK = "back";
  static constexpr const char* PK_GO_BACK = "go_back";
};

// What analytics call the packs that are recommended to a player.
struct SwrveBundleConstants {
  static constexpr const char* EVENT_SWRVE_BUNDLE = "swrvebundle";
  static constexpr const char* PK_SWRVE_BUNDLE_BUTTON = "swrvebundle_button";
  static constexpr const char* PK_SWRVE_BUNDLE_DISPLAY = "swrvebundle_display";
  static constexpr const char* PK_SWRVE_BUNDLE_BUY = "swrvebundle_buy";
};

// What analytics call the pack whose contents the player chooses.
struct SwrveCustomPackageConstants {
  static constexpr const char* EVENT_CUSTOM_PACKAGE_EVENT = "optionalbundle";
  static constexpr const char* PK_ICON_CLICK = "optional_button_click";
  static constexpr const char* PK_BUNDLE_BUY = "optional_bundle_buy";
  static constexpr const char* PK_MAIN_DISPLAY = "optional_bundle_display";
};

// What analytics call decorations, by their place on the airship.
struct SwrveDecorationConstants {
  static constexpr const char* EVENT_ORNAMENT = "ornament";
  static constexpr const char* PK_GATE = "gate";
  static constexpr const char* PK_STERN_CENTER = "stern_center";
  static constexpr const char* PK_BOW = "bow";
  static constexpr const char* PK_STERN_1 = "stern_1";
  static constexpr const char* PK_STERN_2 = "stern_2";
  static constexpr const char* PK_HABITAT = "habitat";
  static constexpr const char* PK_TO_REPLACE = "to_replace";
  static constexpr const char* PK_TO_EXCHANGE = "to_exchange";
};

// What analytics call a step of the node progression.
struct SwrveNPSAnalyticConstants {
  static constexpr const char* EVENT_NPS_UPGRADE = "nps.upgrade";
  static constexpr const char* NODE_LEVEL = "node_level";
};

// What campaigns call cruises.
struct SwrveOpenBusinessConstants {
  static constexpr const char* EVENT_OPEN_BUSINESS = "Zoo.tour.count";
  static constexpr const char* EVENT_NORMAL_OPEN_BUSINESS = "Zoo_tour_count";
  static constexpr const char* PK_TOTAL_COUNT = "count";
  static constexpr const char* PK_VIDEO_COUNT = "video_count";
};

// What analytics call the two progressions.
struct SwrveProgressionConstants {
  static constexpr const char* EVENT_PROGRESSION = "progression";
  static constexpr const char* PK_PROGRESS = "new_progression";
  static constexpr const char* PK_PROGRESS_V2 = "new_progression_v2";
};

// What analytics call the gift for a purchase.
struct SwrveRechargeGiftConstants {
  static constexpr const char* EVENT_RECHARGE_GIFT_EVENT = "rechargegift";
  static constexpr const char* PK_RECHARGE_HOME_CLICK = "recharge_gift_button";
  static constexpr const char* PK_GO_STORE_CLICK = "go_store";
  static constexpr const char* PK_GET_REWARD = "get_reward";
  static constexpr const char* PK_RECHARGE_GIFT_BUY = "recharge_gift_buy";
  static constexpr const char* PK_RECHARGE_DISPLAY = "recharge_display";
};

// What analytics call the count of runs.
struct SwrveRunConstants {
  static constexpr const char* EVENT_RUN = "run";
  static constexpr const char* PK_RUN_ALL = "run_all";
  static constexpr const char* PK_RUN_MAP = "run_map";
  static constexpr const char* PK_ONE_TIME = "one_time";
  static constexpr const char* PK_TOTAL_GAME_COUNT = "cumulative_run";
};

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

// What analytics call VIP levels.
struct SwrveVipConstants {
  static constexpr const char* EVENT_VIP = "vip";
  static constexpr const char* PK_CLICK = "vip_click";
  static constexpr const char* PK_REWARD = "vip_reward";
  static constexpr const char* PK_SHOP = "vip_shop";
  static constexpr const char* PK_FIRST_PURCHASE = "vip_firstpurchase";
  static constexpr const char* PK_LEVEL_AFTER = "vipnumber_after";
  static constexpr const char* PK_LEVEL_BEFORE = "vipnumber_before";
  static constexpr const char* PK_LEVEL_PREVIEW = "reward_preview";
  static constexpr const char* PK_SKILL = "skill";
  static constexpr const char* PK_LEVEL_UP = "level_up";
  static constexpr const char* PV_HOME = "vip_button";
  static constexpr const char* PV_HABITAT = "vip_Habitat";
  static constexpr const char* PV_SHOP = "vip_shop";
};

// What analytics call earning and spending coins.
struct VirtualCurrencyEventConstants {
  static constexpr const char* SWRVE_EVENT_VIRTUAL_CURRENCY_GET = "VirtualCurrency.Get";
  static constexpr const char* SWRVE_EVENT_VIRTUAL_CURRENCY_COST = "VirtualCurrency.Cost";
  static constexpr const char* SWRVE_EVENT_VIRTUAL_CURRENCY_BUY_ENERGY =
      "VirtualCurrency.Buy_Energy";
  static constexpr const char* LABEL_COIN_BREEDING_COST = "Coin_Breeding_Cost";
  static constexpr const char* LABEL_COIN_BUY_ENERGY = "Coin_Buy_Energy_";
};

}  // namespace game
