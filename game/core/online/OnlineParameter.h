#pragma once
#include <string>

#include "game/Game.h"
#include "game/core/online/OnlineParameConstants.h"

namespace game {

// Switches, counts and blocks that the publisher can change without a new build. The phone knows
// them; each is asked for again whenever a feature needs it, so changes count at once.
class OnlineParameter {
  using Key = OnlineParameConstants;

 public:
  // The other value stands for a key that nobody has set, and for a text that is no whole number.
  // KaltoNxoUtils.cpp asks the phone.
  static std::string StringParams(const std::string& key, const std::string& defaultValue = "");
  static bool BoolParams(const std::string& key, bool defaultValue = false);
  static int IntParams(const std::string& key, int defaultValue);

  // ---- texts, mostly blocks that their features read
  static std::string GetGameConfig() { return StringParams(Key::GAME_CONFIG); }
  static std::string GetABTestData() { return StringParams(Key::AB_TEST_DATA); }
  static std::string GetVideoData() { return StringParams(Key::VIDEO_DATA); }
  static std::string GetInterstitialData() { return StringParams(Key::INTERSTITIAL_DATA); }
  static std::string GetSaleOfferPacks() { return StringParams(Key::SALE_OFFER_PACKS); }
  static std::string GetGameHandOut4399Data() { return StringParams(Key::GAME_HANDOUT_4399_DATA); }
  static std::string GetSubscribeData() { return StringParams(Key::SUBSCRIBE_DATA); }
  static std::string GetSpecialEventData() { return StringParams(Key::SPECIAL_EVENT_DATA); }
  static std::string GetNativeAdData() { return StringParams(Key::NATIVE_AD_DATA); }
  static std::string GetShopEpicAnimalOrderData() {
    return StringParams(Key::SHOP_EPIC_ANIMAL_ORDER_DATA);
  }
  static std::string GetShopMapOrderData() { return StringParams(Key::SHOP_MAP_ORDER_DATA); }
  static std::string GetOfferFreeRewardData() { return StringParams(Key::OFFER_FREE_REWARD_DATA); }
  static std::string GetSubscribeNotificationData() {
    return StringParams(Key::SUBSCRIBE_NOTIFICATTION_DATA);
  }
  static std::string GetTestDeviceData() { return StringParams(Key::TEST_DEVICE); }
  static std::string GetAdvertLogicData() { return StringParams(Key::ADVERT_LOGIC_DATA); }
  static std::string GetLuckyDrawData() { return StringParams(Key::LUCKYDRAW_DATA); }
  static std::string GetShopPushData() { return StringParams(Key::SHOP_PUSH_DATA); }
  static std::string GetMapDiscountData() { return StringParams(Key::MAP_DISCOUNT_DATA); }
  static std::string GetVipData() { return StringParams(Key::VIP_DATA); }
  static std::string GetVideoRewardData() { return StringParams(Key::VIDEO_REWAED_DATA); }
  static std::string GetSpecialBossData() { return StringParams(Key::SPECIAL_BOSS_DATA); }
  static std::string GetAdVideoOptData() { return StringParams(Key::ADVIDEO_OPT_DATA); }
  static std::string GetNpsData() { return StringParams(Key::NPS_DATA); }
  static std::string GetEpicAnimalData() { return StringParams(Key::EPIC_ANIMAL_DATA); }
  static std::string GetLassoData() { return StringParams(Key::LASSO_DATA); }
  static std::string GetAdmixData() { return StringParams(Key::ADMIX_DATA); }
  static std::string GetTestKTUserData() { return StringParams(Key::TEST_KTUSER); }
  static std::string GetNewUserGiftDate() { return StringParams(Key::NEW_USER_GIFT); }
  static std::string GetDailyGiftDate() { return StringParams(Key::Daily_GIFT); }
  static std::string GetSpecialSaleData() { return StringParams(Key::SPECIAL_SALE_DATA); }
  static std::string GetSpecialAiSaleData() { return StringParams(Key::SPECIAL_AI_SALE_DATA); }
  static std::string GetSpecialSwrveSaleData() {
    return StringParams(Key::SPECIAL_SWRVE_SALE_DATA);
  }
  static std::string GetSpecialAiOfferData() { return StringParams(Key::SPECIAL_AI_OFFER_DATA); }
  static std::string GetSpecialNoticeData() { return StringParams(Key::SPECIAL_NOTICE_DATA); }
  static std::string GetMiniEventBreedingData() {
    return StringParams(Key::SPECIAL_MINIEVENT_BREEDING);
  }
  static std::string GetMiniEventCrateData() { return StringParams(Key::SPECIAL_MINIEVENT_CRATE); }
  static std::string GetMiniEventLuckyData() { return StringParams(Key::SPECIAL_MINIEVENT_LUCKY); }
  static std::string GetMiniEventDecorationAppearData() {
    return StringParams(Key::SPECIAL_MINIEVENT_DECORATION_APPEAR);
  }
  static std::string GetRechargeData() { return StringParams(Key::RECHARGE_DATA); }
  static std::string GetAdOpenZoo() { return StringParams(Key::AD_OPEN_ZOO); }
  static std::string GetCustomPackageData() { return StringParams(Key::CUSTOM_PACKAGE_DATA); }
  static std::string GetMediumEventsData() { return StringParams(Key::MEDIUM_EVENTS_DATA); }
  static std::string GetSpecialEventGiftOnlineData() {
    return StringParams(Key::SPECIAL_EVENT_GIFT_DATA);
  }
  static std::string GetBadgeStoreRefresh() { return StringParams(Key::BADGE_STORE_REFRESH); }

  // ---- switches and counts
  static bool IsOpenMoregame() { return BoolParams(Key::MORE_GAME_IN_MAINMENU); }
  static bool IsMoreGameEnable() { return BoolParams(Key::MORE_GAME); }
  static bool IsContantEnable() { return BoolParams(Key::CONTACT_ENABLE); }
  static bool IsMapIapPreviewEnable() { return BoolParams(Key::MAP_IAP_PREVIEW_ENABLE); }
  static bool IsOfflineEnterGameEnable() { return BoolParams(Key::OFFLINE_ENTER_GAME_SWITCH); }
  static bool IsUxloRecommendEnable() { return BoolParams(Key::UXLO_RECOMMEND_ENABLE); }
  static int GetShareRewardCoin() { return IntParams(Key::SHARE_REWARD_COIN, 500); }
  static int GetGoogleLoginLaterNum() { return IntParams(Key::GOOGLE_LOGIN_LATER_NUM, 10); }

  // ---- those that also depend on the shop
  static bool IsKtplayEnable();
  static bool ThirdPayEnable();
  static int GetBonusGifeValue();  // percent
  static bool QueryOrderEnable();
  static bool ShareEnable();
  static std::string GetShareUrl();
  static bool IsWelfareEnable();

  // ---- parts of blocks; the rooms that read these blocks answer
  static bool IsNewMission();
  static bool IsReplaceMission();
  static bool IsDoubleCoins();
  static bool IsDoublePresents();
  static int GetNewMissionIntervalTime();  // seconds
  static int GetRefreshMissionTime();      // seconds
  static int GetFirstTimeGameCountToRate();
  static int GetNextTimeGameCountToRate();

  // The servers once switched features by lists of shops; see OnlineParameterUtils.
  inline static bool usedPaOnine = true;
};

}  // namespace game
