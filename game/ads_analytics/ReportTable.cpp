#include "game/ads_analytics/ReportTable.h"

#include "game/ads_analytics/AdvertingAnalyticConstants.h"
#include "game/ads_analytics/AfAnalyticConstants.h"
#include "game/ads_analytics/AnalyticConstants.h"
#include "game/ads_analytics/BirthConstants.h"
#include "game/ads_analytics/CaptureAnimalConstants.h"
#include "game/ads_analytics/FavourAnalyticConstants.h"
#include "game/ads_analytics/GameCoinRewardAnalyticConstants.h"
#include "game/ads_analytics/GuideAnalyticConstants.h"
#include "game/ads_analytics/HomeAnalyticConstants.h"
#include "game/ads_analytics/ResultAnalyticConstants.h"
#include "game/ads_analytics/SocialAnalyticConstants.h"
#include "game/ads_analytics/SwrveAccumulateeConstants.h"
#include "game/ads_analytics/SwrveAdmixConstants.h"
#include "game/ads_analytics/SwrveAdsConstants.h"
#include "game/ads_analytics/SwrveAllUserConstants.h"
#include "game/ads_analytics/SwrveAnniversaryConstants.h"
#include "game/ads_analytics/SwrveAppsflyerConstants.h"
#include "game/ads_analytics/SwrveBackConstants.h"
#include "game/ads_analytics/SwrveBadgeConstants.h"
#include "game/ads_analytics/SwrveBaseEventsConstants.h"
#include "game/ads_analytics/SwrveDecorationConstants.h"
#include "game/ads_analytics/SwrveEventConstants.h"
#include "game/ads_analytics/SwrveGuestConstants.h"
#include "game/ads_analytics/SwrveIapConstants.h"
#include "game/ads_analytics/SwrveLassoConstants.h"
#include "game/ads_analytics/SwrveLuckyDrawConstants.h"
#include "game/ads_analytics/SwrveNPSAnalyticConstants.h"
#include "game/ads_analytics/SwrveOpenBusinessConstants.h"
#include "game/ads_analytics/SwrvePreloadKey.h"
#include "game/ads_analytics/SwrvePreloadValue.h"
#include "game/ads_analytics/SwrveProgressConstants.h"
#include "game/ads_analytics/SwrveProgressionConstants.h"
#include "game/ads_analytics/SwrveRunConstants.h"
#include "game/ads_analytics/SwrveSpecialBossConstants.h"
#include "game/ads_analytics/SwrveSpecialEventConstants.h"
#include "game/ads_analytics/SwrveSpringfestivalConstants.h"
#include "game/ads_analytics/SwrveTutorialNewConstants.h"
#include "game/ads_analytics/SwrveVIVOConstants.h"
#include "game/ads_analytics/SwrveVipConstants.h"
#include "game/ads_analytics/UserHabitsAnalyticConstants.h"
#include "game/ads_analytics/VirtualCurrencyEventConstants.h"
#include "game/core/KaltoEventKey.h"
#include "game/customisation/HatAnalyticConstants.h"
#include "game/missions/MissionAnalyticConstants.h"
#include "game/progression/UnlockAreaEventConstants.h"
#include "game/progression/UnlockMapConstants.h"

namespace game {

// It runs once, and the compiler would take ten seconds to make it fast.
__attribute__((optimize("O0"))) static ReportRows PlayReports() {
  using Key = KaltoEventKey;
  using Detail = SwrvePreloadKey;
  using Basic = SwrveBaseEventsConstants;
  using Lasso = SwrveLassoConstants;
  using Boss = SwrveSpecialBossConstants;
  using Cruises = SwrveOpenBusinessConstants;
  using Videos = AdvertingAnalyticConstants;
  using Coins = VirtualCurrencyEventConstants;
  using Ads = SwrveAdsConstants;
  using Wheel = SwrveLuckyDrawConstants;
  using Elephant = SwrveAppsflyerConstants;
  using Habits = UserHabitsAnalyticConstants;
  using Map = UnlockMapConstants;
  using Notices = SwrveEventConstants;
  using Home = HomeAnalyticConstants;
  using NewLesson = SwrveTutorialNewConstants;
  using Results = ResultAnalyticConstants;
  using Missions = MissionAnalyticConstants;
  using Run = SwrveRunConstants;
  using Vip = SwrveVipConstants;
  using Birth = BirthConstants;
  using Badges = SwrveBadgeConstants;
  using Christmas = SwrveSpecialEventConstants;
  using Ornaments = SwrveDecorationConstants;
  using Anniversary = SwrveAnniversaryConstants;
  using Progression = SwrveProgressionConstants;
  ReportRows rows = {
      // ---- the zoo
      {"zooCanOpen", {Posted(Key::CUSTOM_HOME_ANALYTIC, Home::OPEN_BUSINESS_SHOW)}},
      {"zooOpened", {Posted(Key::CUSTOM_HOME_ANALYTIC, Home::OPEN_BUSINESS_CLICK)}},
      {"zooOpenedInLesson",
       {Posted(Key::CUSTOM_GUIDE_ANALYTIC, GuideAnalyticConstants::OPEN_BUSINESS_CLICK)}},
      {"cruiseCounted",  // of players with the node progression
       {Campaigns(Cruises::EVENT_OPEN_BUSINESS, Cruises::PK_TOTAL_COUNT),
        Publisher(Cruises::EVENT_NORMAL_OPEN_BUSINESS, Cruises::PK_TOTAL_COUNT)}},
      {"cruisePaid",  // band of coins
       {Posted(Key::CUSTOM_GET_GAMECOINS_ANALYTIC,
               GameCoinRewardAnalyticConstants::INCOME_OPEN_BUSINESS, "{0}"),
        CampaignsPlainly(Coins::SWRVE_EVENT_VIRTUAL_CURRENCY_GET,
                         {{Detail::VIRTUAL_CURRENCY_GET_COUNT, "{0}"},
                          {Detail::VIRTUAL_CURRENCY_GET_SOURCE, "openForBusiness"}})}},
      {"incomeBetweenCruises",  // band of cruises, cruises so far, band of coins
       {Posted(Key::CUSTOM_GET_GAMECOINS_ANALYTIC,
               std::string(GameCoinRewardAnalyticConstants::INCOME_ALL) + "{0}", "{1}", "{2}")}},
      {"deckCoinPicked",  // band of coins
       {Posted(Key::CUSTOM_GET_GAMECOINS_ANALYTIC, GameCoinRewardAnalyticConstants::INCOME_PICK,
               "{0}"),
        CampaignsPlainly(Coins::SWRVE_EVENT_VIRTUAL_CURRENCY_GET,
                         {{Detail::VIRTUAL_CURRENCY_GET_COUNT, "{0}"},
                          {Detail::VIRTUAL_CURRENCY_GET_SOURCE, "zooCoin"}})}},
      {"decorationBought",
       {CampaignsAndPublisher(Ornaments::EVENT_ORNAMENT, Ornaments::PK_TO_EXCHANGE,
                              "{0}")}},  // its ids
      {"decorationWorn",
       {CampaignsAndPublisher(Ornaments::EVENT_ORNAMENT, Ornaments::PK_TO_REPLACE, "{0}")}},
      {"photoViewLeft",
       {CampaignsAndPublisher(SwrveBackConstants::EVENT_BACK, SwrveBackConstants::PK_GO_BACK)}},
      // ---- babies
      {"breedingBegun", {CampaignsAndPublisher(Basic::EVENT_BASE_EVENT, Basic::PK_HATCH_TIMES)}},
      {"firstBreedingBegun", {Attribution("AF_First_Breeding")}},
      {"babyHurried",  // coins
       {CampaignsPlainly(
           Coins::SWRVE_EVENT_VIRTUAL_CURRENCY_COST,
           {{"Coin_Cost_Count", "{0}"}, {"Coin_Cost_Source", Coins::LABEL_COIN_BREEDING_COST}})}},
      {"babyHurriedAfterRun",
       {Posted(Key::CUSTOM_BIRTH_ANALYTIC, Birth::BIRTH_SPEEDUP, Birth::BIRTH_SPEEDUP_ENDGAME)}},
      {"babyHurriedInZoo",
       {Posted(Key::CUSTOM_BIRTH_ANALYTIC, Birth::BIRTH_SPEEDUP, Birth::BIRTH_SPEEDUP_MAIN)}},
      {"babyLacksCoins",
       {Campaigns(Notices::NOTIFICATION, Notices::LACK_BABY, Notices::CLICK),
        Campaigns(SwrveIapConstants::IAP_SHOP, SwrveIapConstants::ENTRANCE,
                  SwrveIapConstants::LACK_COINS_NOTIFICATION)}},
      {"babyVideoOffered",
       {Publisher(Videos::ADS_VIDEO, "hatch", "display"),
        Campaigns(Ads::ADS_VIDEO, Ads::HATCH, Ads::DISPLAY),
        Campaigns(Ads::ADS_VIDEO, Detail::ALL_AD, Ads::DISPLAY)}},
      {"babyShown", {Posted(Key::CUSTOM_BIRTH_ANALYTIC, Birth::BIRTH_UI, "{0}")}},  // animal
      {"babySharePressed", {Posted(Key::CUSTOM_BIRTH_ANALYTIC, Birth::BIRTH_SHARE, "{0}")}},
      {"babyShared", {Posted(Key::CUSTOM_BIRTH_ANALYTIC, Birth::BIRTH_SHARE_SUCCESS, "{0}")}},

      {"vipOpenedFromHome",
       {CampaignsAndPublisher(Vip::EVENT_VIP, Vip::PK_CLICK, Vip::PV_HABITAT)}},
      {"vipOpened", {CampaignsAndPublisher(Vip::EVENT_VIP, Vip::EVENT_VIP, Vip::PV_HOME)}},
      {"vipOpenedFromShop", {CampaignsAndPublisher(Vip::EVENT_VIP, Vip::PK_CLICK, Vip::PV_SHOP)}},
      {"vipToShop", {CampaignsAndPublisher(Vip::EVENT_VIP, Vip::PK_SHOP, "1")}},
      {"vipLevelShown", {Publisher(Vip::EVENT_VIP, Vip::PK_LEVEL_PREVIEW, "{0}")}},
      {"vipRewardTaken", {CampaignsAndPublisher(Vip::EVENT_VIP, Vip::PK_REWARD, "{0}")}},
      {"vipCoins", {CampaignsAndPublisher(Basic::EVENT_BASE_EVENT, Basic::PK_VIP_COIN, "{0}")}},
      {"firstPurchaseFromVip",
       {CampaignsAndPublisher(Vip::EVENT_VIP, Vip::PK_FIRST_PURCHASE, "{0}")}},
      {"vipLevelReached",  // before, now
       {Campaigns(Vip::EVENT_VIP, {{Vip::PK_LEVEL_BEFORE, "{0}"}, {Vip::PK_LEVEL_AFTER, "{1}"}}),
        CampaignsAndPublisher(Vip::EVENT_VIP, Vip::PK_LEVEL_UP, "{1}_{0}"),
        Publisher(Vip::EVENT_VIP, Vip::PK_LEVEL_BEFORE, "{0}"),
        Publisher(Vip::EVENT_VIP, Vip::PK_LEVEL_AFTER, "{1}")}},
      {"vipLevelFirstReached", {Attribution("{0}")}},
      {"vipSkillShown", {CampaignsAndPublisher(Vip::EVENT_VIP, Vip::PK_SKILL, "{0}")}},  // animal

      {"lassoLesson",  // step
       {CampaignsAndPublisher(Lasso::EVENT_LASSO, Lasso::PK_LASSO_TUTORIAL, "{0}")}},
      {"lassoTakenAlong",
       {CampaignsAndPublisher(Lasso::EVENT_LASSO, Lasso::PK_LASSO_GAME_COUNT, "{0}")}},
      {"lassoOwned",
       {CampaignsAndPublisher(Lasso::EVENT_LASSO, Lasso::PK_GET_LASSO_FOREVER, "{0}")}},
      {"lassoWanted",
       {CampaignsAndPublisher(Lasso::EVENT_LASSO, Lasso::PK_GET_LASSO_CLICK, "{0}")}},
      {"lassoVideo",
       {CampaignsAndPublisher(Lasso::EVENT_LASSO, Lasso::PK_PLAY_VIDEO_CLICK, "{0}")}},
      {"lassoTriesBought",
       {CampaignsAndPublisher(Lasso::EVENT_LASSO, Lasso::PK_PLAY_COIN_CLICK, "{0}")}},
      {"lassoVideoOffered",
       {CampaignsAndPublisher(Lasso::EVENT_LASSO, Lasso::PK_LASSO_END_GAME_VIDEO,
                              Lasso::PV_DISPLAY)}},
      {"lassoVideoClicked",
       {CampaignsAndPublisher(Lasso::EVENT_LASSO, Lasso::PK_LASSO_END_GAME_VIDEO,
                              Lasso::PV_CLICK)}},
      {"lassoVisitOffered",
       {CampaignsAndPublisher(Lasso::EVENT_LASSO, Lasso::PK_END_GO_DEMO, Lasso::PV_DISPLAY)}},
      {"lassoVisitClicked",
       {CampaignsAndPublisher(Lasso::EVENT_LASSO, Lasso::PK_END_GO_DEMO, Lasso::PV_CLICK)}},
      {"lassosOpened", {CampaignsAndPublisher(Lasso::EVENT_LASSO, Lasso::PK_LASSO_CLICK)}},
      {"hatsPageOpened",  // where there are lassos to choose from, too
       {Posted(Key::CUSTOM_HAT_ANALYTIC, HatAnalyticConstants::HAT_MAIN_IN),
        Attribution(HatAnalyticConstants::APPFLYER_OPEN_HAT_UI)}},
      {"hatsPageClosed",  // hat
       {Posted(Key::CUSTOM_HAT_ANALYTIC, HatAnalyticConstants::HAT_MAIN_SELECT, "{0}")}},
      {"hatsOpened",
       {Posted(Key::CUSTOM_HAT_ANALYTIC, HatAnalyticConstants::HAT_MAIN_IN),
        Attribution(HatAnalyticConstants::APPFLYER_OPEN_HAT_UI),
        CampaignsAndPublisher(Basic::EVENT_BASE_EVENT, Basic::PK_HAT_BUTTON_CLICK)}},
      {"hatWorn",  // hat
       {Posted(Key::CUSTOM_HAT_ANALYTIC, HatAnalyticConstants::HAT_MAIN_SELECT, "{0}"),
        CampaignsAndPublisher(Basic::EVENT_BASE_EVENT, Basic::PK_WEAR_HAT)}},

      {"dailyGift", {CampaignsAndPublisher("benefits", "{0}", "{1}")}},  // what, how
      {"crate", {CampaignsAndPublisher(Basic::EVENT_BASE_EVENT, Basic::PK_COIN_BOX, "{0}_times")}},
      {"tasks",
       {CampaignsAndPublisher(SwrveAccumulateeConstants::EVENT_ACCUMULATE, "{0}",
                              "{1}")}},                               // what, how
      {"wheel", {CampaignsAndPublisher(Wheel::BUFF, "{0}", "{1}")}},  // what, how

      // ---- badges
      {"badgesEarned",
       {CampaignsAndPublisher(Badges::EVENT_CURRENCY_GET, Badges::PK_CURRENCY_GET, "{0}")}},
      {"badgesEarnedBy",
       {CampaignsAndPublisher(Badges::EVENT_CURRENCY_EVENT, "{0}", "{1}")}},  // way, badges
      {"badgesSpent",
       {CampaignsAndPublisher(Badges::EVENT_CURRENCY_USE, Badges::PK_CURRENCY_USE, "{0}")}},
      {"badgeShop",
       {CampaignsAndPublisher(Badges::EVENT_CURRENCY_EVENT, "{0}", "{1}")}},  // what, how

      // ---- the airship's levels
      {"shipUpgradeLacksCoins",
       {Campaigns(Notices::NOTIFICATION, Notices::LACK_COIN, Notices::DISPLAY)}},
      {"shopOpenedForShipUpgrade",
       {Campaigns(Notices::NOTIFICATION, Notices::LACK_COIN, Notices::CLICK)}},
      {"firstShipUpgradeInLesson",
       {Posted(Key::CUSTOM_GUIDE_ANALYTIC, GuideAnalyticConstants::ZOO_UPDATE),
        CampaignsPlainly(std::string(GuideAnalyticConstants::GAME_GUIDE) + "." +
                         GuideAnalyticConstants::ZOO_UPDATE)}},
      {"shipUpgradeLeftWaiting",  // the player upgraded a habitat instead
       {Posted(Key::CUSTOM_FAVOUR_ANALYTIC, FavourAnalyticConstants::HABIT_DONT_UPGRADE)}},
      {"shipUpgradePaid",  // coins
       {CampaignsPlainly(Coins::SWRVE_EVENT_VIRTUAL_CURRENCY_COST,
                         {{Detail::VIRTUAL_CURRENCY_COST_COUNT, "{0}"},
                          {Detail::VIRTUAL_CURRENCY_COST_SOURCE, "shipUpgrade"}})}},
      {"shipLevelReached",  // the player's level, the ship's
       {CampaignsPlainly(Home::SWRVE_EVENT_LEVEL,
                         {{Detail::USER_PROPERTY_UNLOCK_AREA_LEVEL, "{0}"}}),
        Campaigns(SwrveProgressConstants::PROGRESS_SHIP_LEVEL, SwrveProgressConstants::SHIP_LEVEL,
                  "{1}")}},
      // ---- the node progression: how many nodes are open
      {"nodeUnlocked",
       {CampaignsPlainly(SwrveNPSAnalyticConstants::EVENT_NPS_UPGRADE,
                         {{SwrveNPSAnalyticConstants::NODE_LEVEL, "{0}"}}),
        CampaignsAndPublisher(Progression::EVENT_PROGRESSION, Progression::PK_PROGRESS, "{0}")}},
      {"nodeUnlockedInTest",
       {CampaignsAndPublisher(Progression::EVENT_PROGRESSION, Progression::PK_PROGRESS_V2, "{0}")}},
      {"secondNodeInLesson",
       {Campaigns(NewLesson::TUTORIAL_COMPLETION, NewLesson::STEP,
                  NewLesson::STEP_UPGRADE_SHIP_LEVEL_3),
        Publisher(NewLesson::TUTORIAL_NORMAL_COMPLETION, NewLesson::STEP,
                  NewLesson::STEP_UPGRADE_SHIP_LEVEL_3)}},
      {"daysForShipLevel",  // level, days
       {Posted(Key::CUSTOM_SOCIAL_DETAILED_ANALYTIC, "Habit_Upgrade_Time", "{0}", "{1}")}},
      {"areaReached",  // the player's level, the area's place in the order
       {CampaignsPlainly(
            UnlockAreaEventConstants::SWRVE_EVENT_UNLOCK_AREA,
            {{Detail::USER_PROPERTY_UNLOCK_AREA_LEVEL, "{0}"}, {Detail::AREA_ID, "{1}"}}),
        CampaignProperties({{Detail::USER_PROPERTY_UNLOCK_AREA_LEVEL, "{0}"},
                            {Detail::USER_PROPERTY_UNLOCK_AREA_NUM, "{1}"}})}},
      {"areaGiven",  // the player's level, the area
       {CampaignsPlainly(
           UnlockAreaEventConstants::SWRVE_EVENT_UNLOCK_AREA,
           {{Detail::USER_PROPERTY_UNLOCK_AREA_LEVEL, "{0}"}, {Detail::AREA_ID, "{1}"}})}},
      {"areaOpenedByUpgrade",  // area
       {Publisher(Map::EVENT_UNLOCK_MAP, Map::EVENT_NORMAL_UNLOCK_LABEL, "{0}"),
        CampaignsPlainly(Map::SWRVE_EVENT_UNLOCK_MAP, {{Map::EVENT_NORMAL_UNLOCK_LABEL, "{0}"}})}},
      {"areaBought",  // area
       {Publisher(Map::EVENT_UNLOCK_MAP, Map::EVENT_BUY_LABEL, "{0}"),
        CampaignsPlainly(Map::SWRVE_EVENT_UNLOCK_MAP, {{Map::EVENT_BUY_LABEL, "{0}"}})}},
      {"areaPurchaseArrived", {Attribution(Map::APPFLYER_BUY_ANY_AREA)}},
      {"jurassicOpened", {Attribution(AnalyticConstants::APPFLYER_UNLOCK_JURASSIC_ZONE)}},
      {"areaVideoPlayed",  // area, the same in lower case
       {Publisher(UnlockAreaEventConstants::EVENT_UNLOCK_AREA_PLAY, Detail::UNLOCK_AREA_PLAY,
                  "{0}"),
        CampaignsPlainly(UnlockAreaEventConstants::SWRVE_EVENT_UNLOCk_AREA_PLAY,
                         {{Detail::UNLOCK_AREA_PLAY, "{0}"}}),
        Campaigns(SwrveIapConstants::IAP_PREVIEW, SwrveIapConstants::PREVIEW_IAP_NAME, "map_{1}")}},
      {"savannah3OnFirstDay",
       {Attribution(AnalyticConstants::APPFLYER_UNLOCK_SAVANNAH_3),
        Attribution(Elephant::AF_UNLOCK_SAVANNAH_3),
        Campaigns(Elephant::APPSFLYER, Elephant::AF_UNLOCK_SAVANNAH_3)}},
      {"savannah5", {Attribution(AnalyticConstants::APPFLYER_UNLOCK_SAVANNAH_5)}},
      {"savannah5AfterEarlyStart",
       {Attribution(Elephant::AF_UNLOCK_SAVANNAH_5),
        Campaigns(Elephant::APPSFLYER, Elephant::AF_UNLOCK_SAVANNAH_5)}},
      {"guestShipLevel",
       {CampaignsAndPublisher(SwrveGuestConstants::EVENT_DEMO, SwrveGuestConstants::PK_PROGRESS,
                              "{0}")}},
      {"guestPlays",
       {CampaignsAndPublisher(SwrveGuestConstants::EVENT_DEMO, SwrveGuestConstants::PK_DEMO_USER)}},
      {"guestIdentified",  // why it was asked
       {CampaignsAndPublisher(SwrveGuestConstants::EVENT_DEMO,
                              SwrveGuestConstants::PK_CERTIFICATION, "{0}")}},
      {"vivoPressed",  // button
       {CampaignsAndPublisher(SwrveVIVOConstants::VIVO, SwrveVIVOConstants::VIVO_EVENT, "{0}")}},
      {"hatWon", {Posted(Key::CUSTOM_HAT_ANALYTIC, HatAnalyticConstants::HAT_UNLOCK_SHOW, "{0}")}},
      {"hatPromotionPressed",
       {Posted(Key::CUSTOM_HAT_ANALYTIC, HatAnalyticConstants::HAT_PROMOTION_CLICK)}},
      {"newHatWorn",
       {Posted(Key::CUSTOM_HAT_ANALYTIC, HatAnalyticConstants::HAT_UNLOCK_EQUIP, "{0}"),
        CampaignsAndPublisher(Basic::EVENT_BASE_EVENT, Basic::PK_WEAR_HAT)}},
      {"newHatShared",
       {Posted(Key::CUSTOM_HAT_ANALYTIC, HatAnalyticConstants::HAT_UNLOCK_SHATE_BTN, "{0}")}},
      {"newHatShareDone",
       {Posted(Key::CUSTOM_HAT_ANALYTIC, HatAnalyticConstants::HAT_UNLOCK_SHATE_CUCCESS, "{0}")}},

      // ---- runs
      {"playPressed", {Posted(Key::CUSTOM_HOME_ANALYTIC, Home::PLAY_BUTTON_CLICK)}},
      {"runStarted",  // animal, map
       {CampaignsPlainly(Home::SWRVE_EVENT_GAMECOUNT,
                         {{Detail::ANIMAL_ID, "{0}"}, {Detail::AREA_TYPE, "{1}"}})}},
      {"runOfSpringFestival",
       {CampaignsAndPublisher(SwrveSpringfestivalConstants::EVENT_CNY,
                              SwrveSpringfestivalConstants::PK_CNY_RUN)}},
      {"runOnMap",  // map
       {CampaignsAndPublisher(Run::EVENT_RUN, Run::PK_RUN_ALL),
        CampaignsAndPublisher(Run::EVENT_RUN, Run::PK_RUN_MAP, "{0}")}},
      {"runsToday", {CampaignsAndPublisher(Run::EVENT_RUN, Run::PK_ONE_TIME, "{0}")}},
      {"runsInAll", {CampaignsAndPublisher(Run::EVENT_RUN, Run::PK_TOTAL_GAME_COUNT, "{0}")}},
      {"bossesOpened",  // 1
       {CampaignsAndPublisher(Boss::EVENT_BOSS, Boss::PK_SPECIAL_BOSS_CLICK, "{0}")}},
      {"bossRunStarted",  // animal
       {CampaignsAndPublisher(Boss::EVENT_BOSS, Boss::PK_SPECIAL_BOSS_START, "{0}")}},
      {"ownedBossRunStarted",  // animal
       {CampaignsAndPublisher(Boss::EVENT_BOSS, Boss::PK_HAS_BOSS_START, "{0}")}},
      {"newBossRunStarted",  // animal
       {CampaignsAndPublisher(Boss::EVENT_BOSS, Boss::PK_NO_BOSS_START, "{0}")}},
      {"bossPresentsWon",  // presents
       {CampaignsAndPublisher(Boss::EVENT_BOSS, Boss::PK_GET_PERSENT, "{0}")}},
      {"bossLookedAt",  // animal
       {CampaignsAndPublisher(Boss::EVENT_BOSS, Boss::PK_SPECIAL_BOSS_DETAILS, "{0}")}},
      {"bossSaleOpened",  // animal
       {CampaignsAndPublisher(Boss::EVENT_BOSS, Boss::PK_SPECIAL_BOSS_DETAILS_BUY_CLICK, "{0}")}},
      {"bossBought",  // animal
       {CampaignsAndPublisher(Boss::EVENT_BOSS, Boss::PK_SPECIAL_BOSS_DETAILS_BUY_SUCCESS, "{0}")}},
      {"bossOfferedAfterRun",  // animal
       {CampaignsAndPublisher(Boss::EVENT_BOSS, Boss::PK_SPECIAL_BOSS_NOTIFICATION_DISPLAY,
                              "{0}")}},
      {"bossOfferPressed",  // animal
       {CampaignsAndPublisher(Boss::EVENT_BOSS, Boss::PK_SPECIAL_BOSS_NOTIFICATION_CLICK, "{0}")}},
      {"bossBoughtAfterRun",  // animal
       {CampaignsAndPublisher(Boss::EVENT_BOSS, Boss::PK_SPECIAL_BOSS_NOTIFICATION_BUY_SUCCESS,
                              "{0}")}},
      {"bossRulesOpened",  // 1
       {CampaignsAndPublisher(Boss::EVENT_BOSS, Boss::PK_DETAILS_CLICK, "{0}")}},
      {"bossVipRulesOpened",  // 1
       {CampaignsAndPublisher(Boss::EVENT_BOSS, Boss::PK_VIP_DETAILS_CLICK, "{0}")}},
      {"bossChallenged",  // animal
       {CampaignsAndPublisher(Boss::EVENT_BOSS, Boss::PK_MAIN_UI_CATCH_CLICK, "{0}")}},
      {"bossTamed",  // animal
       {CampaignsAndPublisher(Boss::EVENT_BOSS, Boss::PK_SPECIAL_BOSS_CATCH, "{0}"),
        CampaignsAndPublisher(Boss::EVENT_BOSS, Boss::PK_CATCH_GET_PERSENT, "{0}")}},
      {"bossVideoOffered",  // animal
       {Publisher(Ads::ADD_BOSS_TIMES, Ads::DISPLAY, "1"),
        CampaignsAndPublisher(Boss::EVENT_BOSS, Boss::PK_AD_ADD_TIMES_DISPLAY, "{0}")}},
      {"bossVideoAsked",  // animal
       {Publisher(Ads::ADD_BOSS_TIMES, Ads::CLICK, "1"),
        CampaignsAndPublisher(Boss::EVENT_BOSS, Boss::PK_AD_ADD_TIMES_CLICK, "{0}")}},
      {"bossVideoWatched",  // animal
       {Publisher(Ads::ADD_BOSS_TIMES, Ads::SUCCESS, "1"),
        CampaignsAndPublisher(Boss::EVENT_BOSS, Boss::PK_AD_ADD_TIMES_SUCCESS, "{0}")}},
      {"bossVideoOfferedAfterRun",  // animal
       {CampaignsAndPublisher(Boss::EVENT_BOSS, Boss::PK_AD_ADD_TIMES_END_DISPLAY, "{0}")}},
      {"bossVideoAskedAfterRun",  // animal
       {Publisher(Ads::ADD_BOSS_TIMES, Ads::CLICK, "1"),
        CampaignsAndPublisher(Boss::EVENT_BOSS, Boss::PK_AD_ADD_TIMES_END_CLICK, "{0}")}},
      {"bossVideoWatchedAfterRun",  // animal
       {Publisher(Ads::ADD_BOSS_TIMES, Ads::SUCCESS, "1"),
        CampaignsAndPublisher(Boss::EVENT_BOSS, Boss::PK_AD_ADD_TIMES_END_SUCCESS, "{0}")}},
      {"bossPresentsVideoOffered",  // animal
       {Publisher(Ads::DOUBLE_LANTERN, Ads::DISPLAY, "1"),
        CampaignsAndPublisher(Boss::EVENT_BOSS, Boss::PK_AD_DOUBLE_REWARD_DISPLAY, "{0}")}},
      {"bossPresentsVideoAsked",  // animal
       {Publisher(Ads::DOUBLE_LANTERN, Ads::CLICK, "1"),
        CampaignsAndPublisher(Boss::EVENT_BOSS, Boss::PK_AD_DOUBLE_REWARD_CLICK, "{0}")}},
      {"bossPresentsVideoWatched",  // animal
       {Posted(Key::CUSTOM_ADVERTING_ANALYTIC, Videos::CNY_FESTIVAL_SUCCESS),
        CampaignsAndPublisher(Boss::EVENT_BOSS, Boss::PK_AD_DOUBLE_REWARD_SUCCESS, "{0}")}},
      {"bossTriedAgain",  // animal
       {CampaignsAndPublisher(Boss::EVENT_BOSS, Boss::PK_RETRY_CLICK, "{0}")}},
      {"bossRewarded", {CampaignsAndPublisher(Boss::EVENT_BOSS, Boss::PK_EVENT_REWARD, "{0}")}},
      {"bossRewardedAfterPurchase",  // goods
       {CampaignsAndPublisher(Boss::EVENT_BOSS, Boss::PK_BUNDLE_REWARD, "{0}")}},
      {"paused", {Posted(Key::CUSTOM_HOME_ANALYTIC, Home::HABIT_PAUSE_CLICK)}},
      {"resumed", {Posted(Key::CUSTOM_HOME_ANALYTIC, Home::HABIT_PAUSE_CONTINUE)}},
      {"leftForZooWhilePaused", {Posted(Key::CUSTOM_HOME_ANALYTIC, Home::HABIT_PAUSE_ZOO)}},
      {"leftForZoo", {Posted(Key::CUSTOM_RESULT_ANALYTIC, Results::BACK_ZOO)}},
      {"ranAgain", {Posted(Key::CUSTOM_RESULT_ANALYTIC, Results::REPLAY_CLICK)}},
      {"wentOnToMission", {Posted(Key::CUSTOM_RESULT_ANALYTIC, Results::BOSS_MISSION_CLICK)}},
      {"runPaid",  // number of the area, band of coins, area
       {Posted(Key::CUSTOM_GET_GAMECOINS_ANALYTIC, GameCoinRewardAnalyticConstants::INCOME_RUN,
               "{0}", "{1}"),
        CampaignsPlainly(Coins::SWRVE_EVENT_VIRTUAL_CURRENCY_GET,
                         {{Detail::VIRTUAL_CURRENCY_GET_COUNT, "{1}"},
                          {Detail::VIRTUAL_CURRENCY_GET_SOURCE, "inGame"},
                          {Detail::AREA_TYPE, "{2}"}})}},
      {"buffaloLostInLesson",
       {CampaignsPlainly(std::string(GuideAnalyticConstants::GAME_GUIDE) + "." +
                         GuideAnalyticConstants::TAME_CATTLE_FAILED)}},

      {"daysPlayed",
       {Campaigns(SwrveProgressConstants::PROGRESS_DAYS_PLAYER, SwrveProgressConstants::DAYS,
                  "{0}")}},

      // ---- the lessons
      {"guideStep", {Posted(Key::CUSTOM_GUIDE_ANALYTIC, "{0}")}},  // step
      {"guideStepTamed",
       {CampaignsPlainly(std::string(GuideAnalyticConstants::GAME_GUIDE) + ".{0}")}},
      {"firstMissionGiven",  // area, mission
       {CampaignsPlainly(MissionAnalyticConstants::SWRVE_MISSION_REFRESH,
                         {{Detail::AREA_TYPE, "{0}"}, {Detail::MISSION_ID, "MissionId_{1}"}})}},
      {"lessonsDone",
       {Attribution(GuideAnalyticConstants::APPFLYER_TUTORIAL_COMPLETION),
        Attribution(SwrveAppsflyerConstants::AF_TOTORIAL_COMPLETION),
        Campaigns(SwrveAppsflyerConstants::APPSFLYER,
                  SwrveAppsflyerConstants::AF_TOTORIAL_COMPLETION)}},
      {"wentOnAfterFirstAnimal",
       {Campaigns(NewLesson::TUTORIAL_COMPLETION, NewLesson::STEP, NewLesson::STEP_CONTINUE_GAME),
        Publisher(NewLesson::TUTORIAL_NORMAL_COMPLETION, NewLesson::STEP,
                  NewLesson::STEP_CONTINUE_GAME)}},
      // ---- advertisements: VideoWords.h has the words of the videos' places
      {"videoOfPlace",  // the publisher's word, the campaigns' two, what happened
       {Posted(Key::CUSTOM_ADVERTING_ANALYTIC, "{0}"), CampaignsPlainly("{1}", {{"{2}", "{3}"}})}},
      {"videoAtPlace",  // place, what happened
       {Campaigns(Ads::ADS_VIDEO, "{0}", "{1}"), Publisher(Videos::ADS_VIDEO, "{0}", "{1}")}},
      {"videoOffered", {Campaigns(Ads::ADS_VIDEO, Detail::ALL_AD, Ads::DISPLAY)}},
      {"videoMissed", {Posted(Key::CUSTOM_ADVERTING_ANALYTIC, "{0}")}},
      {"videoClickAttributed", {Attribution("{0}")}},
      {"videoRequested",
       {Posted(Key::CUSTOM_ADVERTING_ANALYTIC, Videos::ADVERT_SHOW_VIDEO),
        Campaigns(Ads::ADS_VIDEO, Detail::ALL_AD, Ads::CLICK)}},
      {"videoFailed",
       {Publisher(Videos::EVENT_REWARDVIDEO_PLAY_RESULT, "From_All", "failed"),
        CampaignsPlainly(Videos::SWRVE_EVENT_VEDIO, {{"From_All", "failed"}})}},
      {"videoWatched",
       {CampaignsPlainly(Videos::SWRVE_EVENT_VEDIO, {{"From_All", "finish"}}),
        Publisher(Videos::EVENT_REWARDVIDEO_PLAY_RESULT, "From_All", "finish"),
        Campaigns(Ads::ADS_VIDEO, Detail::ALL_AD, Ads::SUCCESS)}},
      {"advertsSeen", {Attribution(AfAnalyticConstants::VIEW_AD_COUNT)}},  // so far
      {"manyAdvertsSeen", {Attribution(AfAnalyticConstants::VIEW_AD_COUNT_MORE)}},
      {"advertSeen",  // by whom, which kind
       {CampaignsAndPublisher("{0}", SwrveAllUserConstants::PK_ALL_AD, "{1}")}},
      {"advertImpression", {Campaigns("{0}", "{1}")}},
      {"bossPresentsDoubled", {Publisher(Ads::DOUBLE_LANTERN, Ads::SUCCESS, "1")}},
      {"wheelTurnedForVideo",  // the first time or again
       {CampaignsAndPublisher(Wheel::BUFF, "{0}", Wheel::SUCCESS)}},
      {"wheelVideoWatched", {Campaigns(Ads::ADS_VIDEO, Ads::GACHA, Ads::SUCCESS)}},
      {"wheelTurned",
       {Posted(Key::CUSTOM_ADVERTING_ANALYTIC, Videos::LUCKYDRAW_GETBUFF_SUCCESS),
        CampaignsPlainly(Videos::SWRVE_EVENT_LUCKYDRAW_GETBUFF,
                         {{Detail::LUCKY_DRAW_GET_BUFF, Ads::SUCCESS}})}},
      {"seasonVideoWatched",  // event, what it calls the video, mission
       {CampaignsAndPublisher("{0}", "{1}", "{2}")}},
      {"lassoVideoWatched",
       {CampaignsAndPublisher(Lasso::EVENT_LASSO, Lasso::PK_LASSO_END_GAME_VIDEO,
                              Lasso::PV_SUCCESS)}},
      {"pauseAdvertRequested",
       {Campaigns(Ads::ADS_INTERSTITIAL, Ads::INTERS_STATUS, Ads::REQUEST)}},
      {"pauseAdvertClosed", {Campaigns(Ads::ADS_INTERSTITIAL, Ads::INTERS_STATUS, Ads::CLOSE)}},
      {"pauseAdvertResult",
       {Publisher(Videos::EVENT_INTERSTITAL_SHOW_RESULT, "From_All", "{0}"),
        CampaignsPlainly(Videos::SWRVE_EVENT_INTERSTITIAL, {{"From_All", "{0}"}})}},
      {"pauseAdvertSeen", {Campaigns(Ads::ADS_INTERSTITIAL, Ads::INTERS_STATUS, Ads::DISPLAY)}},
      {"nativeAdvertResult", {Publisher(Videos::EVENT_NATIVEAD_SHOW_RESULT, "From_All", "{0}")}},
      {"zooAdvertLoaded",
       {CampaignsAndPublisher(SwrveAdmixConstants::EVENT_ADMIX, SwrveAdmixConstants::PK_ADMIX)}},

      // ---- missions
      {"missionFound",  // area, mission
       {CampaignsPlainly(Missions::SWRVE_MISSION_REFRESH,
                         {{Detail::AREA_TYPE, "{0}"}, {Detail::MISSION_ID, "MissionId_{1}"}})}},
      {"missionReplaced",  // area, mission
       {CampaignsPlainly(Missions::SWRVE_MISSION_REPLACE,
                         {{Detail::AREA_TYPE, "{0}"}, {Detail::MISSION_ID, "MissionId_{1}"}})}},
      {"missionDone",  // beyond the first level, difficulty, mission, area
       {Posted(Key::CUSTOM_MISSION_ANALYTIC, Missions::COMPLETE_MISSION, "{0}", "{1}"),
        CampaignsPlainly(Missions::SWRVE_MISSION_COMPLETE,
                         {{Detail::MISSION_ID, "MissionId_{2}"}, {Detail::AREA_TYPE, "{3}"}})}},
      {"missionPaid",  // coins
       {CampaignsPlainly(Coins::SWRVE_EVENT_VIRTUAL_CURRENCY_GET,
                         {{Detail::VIRTUAL_CURRENCY_GET_COUNT, "{0}"},
                          {Detail::VIRTUAL_CURRENCY_GET_SOURCE, "mission"}}),
        CampaignsAndPublisher(Basic::EVENT_BASE_EVENT, Basic::PK_FREE_COIN, "{0}")}},

      // ---- what the results suggest
      {"habitatSuggested", {Posted(Key::CUSTOM_RESULT_ANALYTIC, Results::UPDATE_POUND_SHOW)}},
      {"wentToSuggestedHabitat",
       {Posted(Key::CUSTOM_RESULT_ANALYTIC, Results::UPDATE_POUND_CLICK)}},
      {"cruiseSuggested", {Posted(Key::CUSTOM_RESULT_ANALYTIC, Results::VISIT_SHOW)}},
      {"wentToSuggestedCruise", {Posted(Key::CUSTOM_RESULT_ANALYTIC, Results::VISIT_CLICK)}},
      {"shipUpgradeSuggested", {Posted(Key::CUSTOM_RESULT_ANALYTIC, Results::UPDATE_AIRSHIP_SHOW)}},
      {"wentToSuggestedShipUpgrade",
       {Posted(Key::CUSTOM_RESULT_ANALYTIC, Results::UPDATE_AIRSHIP_Click)}},
      {"ratingSuggested", {Posted(Key::CUSTOM_RESULT_ANALYTIC, Results::EVALUATE_SHOW)}},
      {"wentToSuggestedRating",
       {Posted(Key::CUSTOM_RESULT_ANALYTIC, Results::EVALUATE_CLICK),
        Posted(Key::CUSTOM_ADVERTING_ANALYTIC, Home::USERHABITS_EVALUATION_CONFIRM)}},
      {"sharingRecordSuggested",
       {Posted(Key::CUSTOM_SOCIAL_ANALYTIC, SocialAnalyticConstants::NEW_RECORD_UI_SHOW)}},
      {"recordShareOpened",
       {Posted(Key::CUSTOM_SOCIAL_ANALYTIC, SocialAnalyticConstants::NEW_RECORD_CLICK_SHARE)}},
      {"recordShared",
       {Posted(Key::CUSTOM_SOCIAL_ANALYTIC, SocialAnalyticConstants::NEW_RECORD_CLICK_SUCCESS)}},

      // ---- taming
      {"animalCaught",  // area, animal
       {Publisher(CaptureAnimalConstants::EVENT_CAPTURE_ANIMAL, "{0}", "{1}"),
        CampaignsPlainly(CaptureAnimalConstants::SWRVE_EVENT_CAPTURE_ANIMAL, {{"{0}", "{1}"}})}},
      {"firstLessonsDone",
       {Posted(Key::CUSTOM_GUIDE_ANALYTIC, GuideAnalyticConstants::FINISH_TAME_MISSION)}},
      {"newAnimalTamed",
       {CampaignsAndPublisher(Basic::EVENT_BASE_EVENT, Basic::PK_TAME_NEW_ANIMALS)}},
      {"firstElephantTamed",
       {Attribution(AnalyticConstants::APPFLYER_CATCH_THE_FIRST_ELEPHANT),
        Attribution(Elephant::AF_CATCH_THE_FIRST_ELEPHANT),
        Campaigns(Elephant::APPSFLYER, Elephant::AF_CATCH_THE_FIRST_ELEPHANT)}},
      {"photoTaken",  // animal
       {Posted(Key::CUSTOM_SOCIAL_DETAILED_ANALYTIC, SocialAnalyticConstants::CATCH_SUCCESS_UI_SHOW,
               SwrvePreloadValue::DEFAULT_LABEL, "{0}")}},
      {"animalRenamed",
       {Posted(Key::CUSTOM_SOCIAL_ANALYTIC, SocialAnalyticConstants::RENAME_BUTTON_CLICK)}},
      {"photoFromPause",
       {Posted(Key::CUSTOM_SOCIAL_ANALYTIC, SocialAnalyticConstants::TAKE_PICTURE_CLICK)}},

      // ---- seasonal events; {0} is the event's type, or the word for its season
      {"eventEntered", {Campaigns(Notices::EVENT, Notices::ENTER)}},
      {"eventMenuShown",  // event, where from
       {Publisher("SpecialEvent_ShowMenuUI", "{0}", "{1}"),
        CampaignsPlainly("SpecialEvent.SpecialEvent_ShowMenuUI",
                         {{"Enter", "{1}"}, {"Event_Type", "{0}"}})}},
      {"eventPurchase",  // event, what
       {Publisher("SpecialEvent_Purchase", "{0}", "{1}"),
        CampaignsPlainly("SpecialEvent.SpecialEvent_Purchase",
                         {{"Purchase", "{1}"}, {"Event_Type", "{0}"}})}},
      {"eventTokensMissing",
       {Publisher("SpecialEvent_TokenNotEnough", "{0}"),
        CampaignsPlainly("SpecialEvent.SpecialEvent_TokenNotEnough", {{"Event_Type", "{0}"}})}},
      {"eventTokensCollected",  // event, band of tokens
       {Publisher("SpecialEvent_TokensCollect", "{0}", "{1}"),
        CampaignsPlainly("SpecialEvent.SpecialEvent_TokensCollect",
                         {{"Collect", "{1}"}, {"Event_Type", "{0}"}})}},
      {"eventRewardEarned", {Campaigns(Notices::EVENT, Notices::EARN_REWARD, "{0}")}},
      {"seasonButtonPressed", {CampaignsAndPublisher("{0}", "{0}_button")}},
      {"seasonPageShown", {CampaignsAndPublisher("{0}", "{0}_page", "{1}")}},
      {"anniversaryPageShown",
       {CampaignsAndPublisher(Anniversary::EVENT_ANNIVERSARY, Anniversary::PK_ANNIVERSARY_DISPLAY,
                              "{0}")}},
      {"seasonExchange", {CampaignsAndPublisher("{0}", "{0}_exchange", "{1}")}},
      {"seasonMissionDone", {CampaignsAndPublisher("{0}", "{0}_mission_success", "{1}")}},
      {"seasonMissionVideo",  // season, display or click, mission
       {CampaignsAndPublisher("{0}", "{0}_video_{1}", "{2}")}},
      {"anniversaryGiftBought",
       {CampaignsAndPublisher(Anniversary::EVENT_ANNIVERSARY, Anniversary::PK_ANNIVERSARY_BUNDLE,
                              "{0}")}},
      {"springFestivalTokens",
       {CampaignsAndPublisher(SwrveSpringfestivalConstants::EVENT_CNY,
                              SwrveSpringfestivalConstants::PK_CNY_PROP, "{0}")}},
      {"newYearAnimalCame", {Posted(Key::CUSTOM_CNY_ANALYTIC, "{0}", "Show", "1")}},
      {"newYearVideoShown", {Posted(Key::CUSTOM_ADVERTING_ANALYTIC, Videos::CNY_FESTIVAL_SHOW)}},
      {"newYearVideoWanted", {Posted(Key::CUSTOM_ADVERTING_ANALYTIC, Videos::CNY_FESTIVAL_CLICK)}},
      {"newYearVideoPaid", {Posted(Key::CUSTOM_ADVERTING_ANALYTIC, Videos::CNY_FESTIVAL_SUCCESS)}},
      {"winterRunStarted", {Campaigns(Notices::EVENT, Notices::RUN)}},
      {"christmasRun",
       {CampaignsAndPublisher(Christmas::EVENT_CHRISTMAS, Christmas::PK_CHRISTMAS_RUN)}},
      {"christmasTokens",
       {CampaignsAndPublisher(Christmas::EVENT_CHRISTMAS, Christmas::PK_CHRISTMAS_PROP, "{0}")}},
      {"winterVideoShown", {Posted(Key::CUSTOM_ADVERTING_ANALYTIC, Videos::WINTER_FESTIVAL_SHOW)}},
      {"winterVideoWanted",
       {Posted(Key::CUSTOM_ADVERTING_ANALYTIC, Videos::WINTER_FESTIVAL_CLICK)}},
      {"winterVideoPaid",
       {Posted(Key::CUSTOM_ADVERTING_ANALYTIC, Videos::WINTER_FESTIVAL_SUCCESS)}},

      // ---- settings
      {"jumpsByFlick", {Posted(Key::CUSTOM_USER_HABIT_ANALYTIC, Habits::CHANGE_TO_FLINCK)}},
      {"jumpsByRelease", {Posted(Key::CUSTOM_USER_HABIT_ANALYTIC, Habits::CHANGE_TO_RELEASE)}},
      {"steeringChanged",
       {Posted(Key::CUSTOM_USER_HABIT_ANALYTIC, Habits::CHANGE_TOUCH_SENSIBILITY)}},
  };
  return rows;
}

const ReportRows& ReportTable() {
  static const ReportRows table = [] {
    ReportRows rows = PlayReports();
    rows.merge(SaleReports());
    return rows;
  }();
  return table;
}

// Made with the program: the first report comes in a frame that has no time for it.
[[maybe_unused]] static const auto& madeEarly = ReportTable();

}  // namespace game
