#pragma once
#include "game/Game.h"

namespace game {

// The keys of everything that the publisher can change online, as the servers spell them.
struct OnlineParameConstants {
  static constexpr const char *
      KTPLAY_ENABLE = "KTPlay_Enable",
     *MORE_GAME_IN_MAINMENU = "KaltoSDK_GMG_MAINMENU", *GAME_CONFIG = "GameConfig",
     *AB_TEST_DATA = "ABTestData", *VIDEO_DATA = "VideoData",
     *INTERSTITIAL_DATA = "InterstitialData", *SALE_OFFER_PACKS = "SaleOfferPacks",
     *TRANDER_ENABLE = "Trander_Enable", *THIRD_PAY_ENABLE = "Third_Pay_Enable",
     *QUERY_ORDER_ENABLE = "Query_Order", *SHARE_ENABLE = "Share_Enable", *SHARE_URL = "Share_Url",
     *SHARE_REWARD_COIN = "Share_Reward_Coin", *WELFARE_ENABLE = "Welfare_Enable",
     *GAME_HANDOUT_4399_DATA = "Game_HandOut_4399_Data", *BONUS_GIFT_ENABLE = "Bonus_Gift_Enable",
     *BONUS_GIFT_VALUE = "Bonus_Gift_Value", *HOLIDAY_GIFT_START_DATE = "HOLIDAY_GIFT_START_DATE",
     *HOLIDAY_GIFT_END_DATE = "HOLIDAY_GIFT_END_DATE", *MORE_GAME = "MoreGame",
     *SUBSCRIBE_DATA = "Subscribe_Data", *SPECIAL_EVENT_DATA = "Special_Event_Data",
     *NATIVE_AD_DATA = "NativeAdData", *CONTACT_ENABLE = "Contact_Enable",
     *SHOP_EPIC_ANIMAL_ORDER_DATA = "Shop_EpicAnimalOrder_Data",
     *SHOP_MAP_ORDER_DATA = "Shop_MapOrder_Data", *OFFER_FREE_REWARD_DATA = "Offer_FreeReward_Data",
     *MAP_IAP_PREVIEW_ENABLE = "Map_IAP_Preview_Enable",
     *SUBSCRIBE_NOTIFICATTION_DATA = "Subscribe_Notification_Data", *TEST_DEVICE = "Test_Device",
     *ADVERT_LOGIC_DATA = "Advert_Logic_Data", *LUCKYDRAW_DATA = "LuckyDraw_Data",
     *SHOP_PUSH_DATA = "Shop_Push_Data", *MAP_DISCOUNT_DATA = "Map_Discount_Data",
     *VIP_DATA = "Vip_Data", *VIDEO_REWAED_DATA = "Video_Reward_Data",
     *SPECIAL_BOSS_DATA = "Special_Boss_Data", *ADVIDEO_OPT_DATA = "AdVideo_Opt_Data",
     *NPS_DATA = "Nps_Data", *EPIC_ANIMAL_DATA = "Epic_Animal_Data",
     *GOOGLE_LOGIN_LATER_NUM = "GoogleLogin_Later_Num",
     *OFFLINE_ENTER_GAME_SWITCH = "OFFLINE_ENTER_GAME_SWITCH", *LASSO_DATA = "Lasso_Data",
     *ADMIX_DATA = "Admix_Data", *TEST_KTUSER = "Test_KTUser", *NEW_USER_GIFT = "NewUserGift_Data",
     *Daily_GIFT = "DailyGift_Data", *UXLO_RECOMMEND_ENABLE = "Uxlo_Recommend_Enable",
     *SPECIAL_SALE_DATA = "Special_Sale_Data", *SPECIAL_AI_SALE_DATA = "Special_Ai_Sale_Data",
     *SPECIAL_SWRVE_SALE_DATA = "Special_Swrve_Sale_Data",
     *SPECIAL_AI_OFFER_DATA = "Special_Ai_Offer_Data", *SPECIAL_NOTICE_DATA = "Special_Notice_Data",
     *SPECIAL_MINIEVENT_BREEDING = "Mini_Event_Breeding",
     *SPECIAL_MINIEVENT_CRATE = "Mini_Event_Crate", *SPECIAL_MINIEVENT_LUCKY = "Mini_Event_Lucky",
     *SPECIAL_MINIEVENT_DECORATION_APPEAR = "Mini_Event_DecorationAppear",
     *RECHARGE_DATA = "Purchase_Event_Single", *AD_OPEN_ZOO = "Ad_OpenZoo",
     *CUSTOM_PACKAGE_DATA = "Custom_Package_Data", *MEDIUM_EVENTS_DATA = "Medium_Events",
     *SPECIAL_EVENT_GIFT_DATA = "Special_Event_Gift_Data",
     *BADGE_STORE_REFRESH = "Badge_Store_refresh";
};

}  // namespace game
