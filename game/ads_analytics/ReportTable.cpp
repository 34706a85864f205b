#include "game/ads_analytics/ReportTable.h"

#include "game/ads_analytics/AdvertingAnalyticConstants.h"
#include "game/ads_analytics/AnalyticConstants.h"
#include "game/ads_analytics/CaptureAnimalConstants.h"
#include "game/ads_analytics/GameCoinRewardAnalyticConstants.h"
#include "game/ads_analytics/GuideAnalyticConstants.h"
#include "game/ads_analytics/HomeAnalyticConstants.h"
#include "game/ads_analytics/ResultAnalyticConstants.h"
#include "game/ads_analytics/SocialAnalyticConstants.h"
#include "game/ads_analytics/SwrveAdsConstants.h"
#include "game/ads_analytics/SwrveAppsflyerConstants.h"
#include "game/ads_analytics/SwrveBaseEventsConstants.h"
#include "game/ads_analytics/SwrveEventConstants.h"
#include "game/ads_analytics/SwrveIapConstants.h"
#include "game/ads_analytics/SwrveLassoConstants.h"
#include "game/ads_analytics/SwrveOpenBusinessConstants.h"
#include "game/ads_analytics/SwrvePreloadKey.h"
#include "game/ads_analytics/SwrvePreloadValue.h"
#include "game/ads_analytics/SwrveProgressConstants.h"
#include "game/ads_analytics/SwrveRunConstants.h"
#include "game/ads_analytics/SwrveSpecialBossConstants.h"
#include "game/ads_analytics/SwrveSpringfestivalConstants.h"
#include "game/ads_analytics/SwrveTutorialNewConstants.h"
#include "game/ads_analytics/UserHabitsAnalyticConstants.h"
#include "game/ads_analytics/VirtualCurrencyEventConstants.h"
#include "game/core/KaltoEventKey.h"
#include "game/customisation/HatAnalyticConstants.h"
#include "game/missions/MissionAnalyticConstants.h"
#include "game/progression/UnlockAreaEventConstants.h"
#include "game/progression/UnlockMapConstants.h"
#include "game/store/ShopEventConstants.h"

namespace game {

const std::map<std::string, std::vector<ReportTo>>& ReportTable() {
  using Key = KaltoEventKey;
  using Detail = SwrvePreloadKey;
  using Basic = SwrveBaseEventsConstants;
  using Lasso = SwrveLassoConstants;
  using Boss = SwrveSpecialBossConstants;
  using Cruises = SwrveOpenBusinessConstants;
  using Videos = AdvertingAnalyticConstants;
  using Coins = VirtualCurrencyEventConstants;
  using Elephant = SwrveAppsflyerConstants;
  using Habits = UserHabitsAnalyticConstants;
  using Map = UnlockMapConstants;
  using Notices = SwrveEventConstants;
  using Home = HomeAnalyticConstants;
  using NewLesson = SwrveTutorialNewConstants;
  using Results = ResultAnalyticConstants;
  using Missions = MissionAnalyticConstants;
  using Run = SwrveRunConstants;
  using Videos = AdvertingAnalyticConstants;
  using ShopEvents = ShopEventConstants;
  static const std::map<std::string, std::vector<ReportTo>> table = {
      // ---- coins and goods
      {"coinsSpent", {CampaignsAndPublisher(Basic::EVENT_BASE_EVENT, Basic::PK_SPEND_COIN, "{0}")}},
      {"coinsFound", {CampaignsAndPublisher(Basic::EVENT_BASE_EVENT, Basic::PK_FREE_COIN, "{0}")}},
      {"coinsBought", {CampaignsAndPublisher(Basic::EVENT_BASE_EVENT, Basic::PK_BUY_COIN, "{0}")}},
      {"lassoBought",
       {CampaignsAndPublisher(Lasso::EVENT_LASSO,
                              Lasso::PK_BUY_LASSO_CLICK, "{0}")}},
      {"enclosureUpgraded",  // coins, kind
       {CampaignsPlainly(Coins::SWRVE_EVENT_VIRTUAL_CURRENCY_COST,
                         {{Detail::VIRTUAL_CURRENCY_COST_COUNT, "{0}"},
                          {Detail::VIRTUAL_CURRENCY_COST_SOURCE, "EnclosureUpgrade"},
                          {Detail::ANIMAL_TYPE, "{1}"}})}},
      {"enclosureBuilt",  // coins, kind
       {CampaignsPlainly(Coins::SWRVE_EVENT_VIRTUAL_CURRENCY_COST,
                         {{Detail::VIRTUAL_CURRENCY_COST_COUNT, "{0}"},
                          {Detail::VIRTUAL_CURRENCY_COST_SOURCE, "EnclosureBuild"},
                          {Detail::ANIMAL_ID, "{1}"}})}},
      {"shopOpenedFromDeck",
       {Publisher(ShopEvents::EVENT_SHOP_CLICK, ShopEvents::LABEL_CLICK_BUILDING),
        CampaignsPlainly(
            std::string(ShopEvents::SWRVE_EVENT_IAP_BUY) + "." + ShopEvents::EVENT_SHOP_CLICK,
            {{Detail::IAP_BUY_TO_SHOP_ENTRANCE, ShopEvents::LABEL_CLICK_BUILDING}}),
        Campaigns(SwrveIapConstants::IAP_SHOP, SwrveIapConstants::ENTRANCE,
                  SwrveIapConstants::SHOP_MODEL_REGULAR_SHIP)}},
      {"shopOpenedForSpaceAirship",
       {Campaigns(SwrveIapConstants::IAP_SHOP, SwrveIapConstants::ENTRANCE,
                  SwrveIapConstants::ROCKET_BUTTOM)}},
      {"noEnergyToPlay",
       {Posted(Key::CUSTOM_USER_HABIT_ANALYTIC, Home::LACK_ENERGY_BUTTON_SHOW),
        CampaignsPlainly("WillToPay.Lack_Of_Currency",
                         {{Detail::LACK_OF_CURRENCY_NAME, "Lack_Of_Energy"},
                          {Detail::LACK_OF_CURRENCY_RESUILT, SwrvePreloadValue::DISPLAY}}),
        Campaigns(SwrveEventConstants::NOTIFICATION, SwrveEventConstants::LACK_ENERGY,
                  SwrveEventConstants::DISPLAY)}},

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
      {"deckCoinPicked",  // band of coins
       {Posted(Key::CUSTOM_GET_GAMECOINS_ANALYTIC, GameCoinRewardAnalyticConstants::INCOME_PICK,
               "{0}"),
        CampaignsPlainly(Coins::SWRVE_EVENT_VIRTUAL_CURRENCY_GET,
                         {{Detail::VIRTUAL_CURRENCY_GET_COUNT, "{0}"},
                          {Detail::VIRTUAL_CURRENCY_GET_SOURCE, "zooCoin"}})}},
      {"moreVisitorsOffered",
       {Posted(Key::CUSTOM_ADVERTING_ANALYTIC, Videos::VISIT_DOUBLE_REWARD_SHOW),
        CampaignsPlainly(Videos::SWRVE_EVENT_VISIT_DOUBLE_REWARD,
                         {{Detail::ADVERT_VISIT_DOUBLE_SECOND_EVENTS, SwrvePreloadValue::DISPLAY}}),
        Campaigns(SwrveAdsConstants::ADS_VIDEO, SwrveAdsConstants::DOUBLE_GATE,
                  SwrveAdsConstants::DISPLAY),
        Campaigns(SwrveAdsConstants::ADS_VIDEO, Detail::ALL_AD, SwrveAdsConstants::DISPLAY)}},
      {"decorationBought", {CampaignsAndPublisher("ornament", "to_exchange", "{0}")}},  // its ids
      {"decorationWorn", {CampaignsAndPublisher("ornament", "to_replace", "{0}")}},
      {"photoViewLeft", {CampaignsAndPublisher("back", "go_back")}},
      // ---- babies
      {"breedingBegun", {CampaignsAndPublisher("basicevents", "hatch_times")}},
      {"firstBreedingBegun", {Attribution("AF_First_Breeding")}},
      {"babyHurried",  // coins
       {CampaignsPlainly("VirtualCurrency.Cost", {{"Coin_Cost_Count", "{0}"},
                                                  {"Coin_Cost_Source", "Coin_Breeding_Cost"}})}},
      {"babyHurriedAfterRun", {Posted(Key::CUSTOM_BIRTH_ANALYTIC, "Brith_SpeedUP", "EndGame")}},
      {"babyHurriedInZoo", {Posted(Key::CUSTOM_BIRTH_ANALYTIC, "Brith_SpeedUP", "Main")}},
      {"babyLacksCoins",
       {Campaigns("notification", "lack_baby", "click"),
        Campaigns(SwrveIapConstants::IAP_SHOP, SwrveIapConstants::ENTRANCE,
                  SwrveIapConstants::LACK_COINS_NOTIFICATION)}},
      {"babyVideoOffered",
       {Publisher("advertising_video", "hatch", "display"),
        Campaigns("advertising.video", "hatch", "display"),
        Campaigns("advertising.video", "all_ad", "display")}},
      {"babyShown", {Posted(Key::CUSTOM_BIRTH_ANALYTIC, "Social_Birth_Ui", "{0}")}},  // animal
      {"babySharePressed", {Posted(Key::CUSTOM_BIRTH_ANALYTIC, "Social_Birth_ShareBtn", "{0}")}},
      {"babyShared", {Posted(Key::CUSTOM_BIRTH_ANALYTIC, "Social_Birth_Share_Success", "{0}")}},

      {"vipOpenedFromHome", {CampaignsAndPublisher("vip", "vip_click", "vip_Habitat")}},
      {"vipSkillShown", {CampaignsAndPublisher("vip", "skill", "{0}")}},  // animal

      {"lassoLesson",  // step
       {CampaignsAndPublisher(Lasso::EVENT_LASSO, Lasso::PK_LASSO_TUTORIAL, "{0}")}},
      {"lassoTakenAlong", {CampaignsAndPublisher(Lasso::EVENT_LASSO, Lasso::PK_LASSO_GAME_COUNT, "{0}")}},
      {"lassoOwned", {CampaignsAndPublisher(Lasso::EVENT_LASSO, Lasso::PK_GET_LASSO_FOREVER, "{0}")}},
      {"lassoWanted", {CampaignsAndPublisher(Lasso::EVENT_LASSO, Lasso::PK_GET_LASSO_CLICK, "{0}")}},
      {"lassoVideo", {CampaignsAndPublisher(Lasso::EVENT_LASSO, Lasso::PK_PLAY_VIDEO_CLICK, "{0}")}},
      {"lassoTriesBought", {CampaignsAndPublisher(Lasso::EVENT_LASSO, Lasso::PK_PLAY_COIN_CLICK, "{0}")}},
      {"lassoVideoOffered", {CampaignsAndPublisher(Lasso::EVENT_LASSO, Lasso::PK_LASSO_END_GAME_VIDEO, Lasso::PV_DISPLAY)}},
      {"lassoVideoClicked", {CampaignsAndPublisher(Lasso::EVENT_LASSO, Lasso::PK_LASSO_END_GAME_VIDEO, Lasso::PV_CLICK)}},
      {"lassoVisitOffered", {CampaignsAndPublisher(Lasso::EVENT_LASSO, Lasso::PK_END_GO_DEMO, Lasso::PV_DISPLAY)}},
      {"lassoVisitClicked", {CampaignsAndPublisher(Lasso::EVENT_LASSO, Lasso::PK_END_GO_DEMO, Lasso::PV_CLICK)}},
      {"lassosOpened",
       {CampaignsAndPublisher(Lasso::EVENT_LASSO,
                              Lasso::PK_LASSO_CLICK)}},
      {"hatsOpened",
       {Posted(Key::CUSTOM_HAT_ANALYTIC, HatAnalyticConstants::HAT_MAIN_IN),
        Attribution(HatAnalyticConstants::APPFLYER_OPEN_HAT_UI),
        CampaignsAndPublisher(Basic::EVENT_BASE_EVENT, Basic::PK_HAT_BUTTON_CLICK)}},
      {"hatWorn",  // hat
       {Posted(Key::CUSTOM_HAT_ANALYTIC, HatAnalyticConstants::HAT_MAIN_SELECT, "{0}"),
        CampaignsAndPublisher(Basic::EVENT_BASE_EVENT, Basic::PK_WEAR_HAT)}},

      {"dailyGift", {CampaignsAndPublisher("benefits", "{0}", "{1}")}},  // what, how
      {"crate", {CampaignsAndPublisher("basicevents", "coin_box", "{0}_times")}},
      {"tasks", {CampaignsAndPublisher("accumulate.event", "{0}", "{1}")}},  // what, how
      {"wheel", {CampaignsAndPublisher("buff", "{0}", "{1}")}},  // what, how

      // ---- badges
      {"badgesEarned", {CampaignsAndPublisher("currency.get", "currency_get", "{0}")}},
      {"badgesEarnedBy", {CampaignsAndPublisher("currency.event", "{0}", "{1}")}},  // way, badges
      {"badgesSpent", {CampaignsAndPublisher("currency.use", "currency_use", "{0}")}},
      {"badgeShop", {CampaignsAndPublisher("currency.event", "{0}", "{1}")}},  // what, how

      // ---- the airship's levels
      {"shipUpgradeLacksCoins",
       {Campaigns(Notices::NOTIFICATION, Notices::LACK_COIN, Notices::DISPLAY)}},
      {"shopOpenedForShipUpgrade",
       {Campaigns(Notices::NOTIFICATION, Notices::LACK_COIN, Notices::CLICK)}},
      {"firstShipUpgradeInLesson",
       {Posted(Key::CUSTOM_GUIDE_ANALYTIC, GuideAnalyticConstants::ZOO_UPDATE),
        CampaignsPlainly(std::string(GuideAnalyticConstants::GAME_GUIDE) + "." +
                         GuideAnalyticConstants::ZOO_UPDATE)}},
      {"shipUpgradePaid",  // coins
       {CampaignsPlainly(Coins::SWRVE_EVENT_VIRTUAL_CURRENCY_COST,
                         {{Detail::VIRTUAL_CURRENCY_COST_COUNT, "{0}"},
                          {Detail::VIRTUAL_CURRENCY_COST_SOURCE, "shipUpgrade"}})}},
      {"shipLevelReached",  // the player's level, the ship's
       {CampaignsPlainly("Level", {{Detail::USER_PROPERTY_UNLOCK_AREA_LEVEL, "{0}"}}),
        Campaigns(SwrveProgressConstants::PROGRESS_SHIP_LEVEL, SwrveProgressConstants::SHIP_LEVEL,
                  "{1}")}},
      {"daysForShipLevel",  // level, days
       {Posted(Key::CUSTOM_SOCIAL_DETAILED_ANALYTIC, "Habit_Upgrade_Time", "{0}", "{1}")}},
      {"areaReached",  // the player's level, the area's place in the order
       {CampaignsPlainly(
            UnlockAreaEventConstants::SWRVE_EVENT_UNLOCK_AREA,
            {{Detail::USER_PROPERTY_UNLOCK_AREA_LEVEL, "{0}"}, {Detail::AREA_ID, "{1}"}}),
        CampaignProperties({{Detail::USER_PROPERTY_UNLOCK_AREA_LEVEL, "{0}"},
                            {Detail::USER_PROPERTY_UNLOCK_AREA_NUM, "{1}"}})}},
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
        Campaigns("iap.preview", "iap_name", "map_{1}")}},
      {"savannah3OnFirstDay",
       {Attribution(AnalyticConstants::APPFLYER_UNLOCK_SAVANNAH_3),
        Attribution(Elephant::AF_UNLOCK_SAVANNAH_3),
        Campaigns(Elephant::APPSFLYER, Elephant::AF_UNLOCK_SAVANNAH_3)}},
      {"savannah5", {Attribution(AnalyticConstants::APPFLYER_UNLOCK_SAVANNAH_5)}},
      {"savannah5AfterEarlyStart",
       {Attribution(Elephant::AF_UNLOCK_SAVANNAH_5),
        Campaigns(Elephant::APPSFLYER, Elephant::AF_UNLOCK_SAVANNAH_5)}},
      {"guestShipLevel", {CampaignsAndPublisher("demo", "progress", "{0}")}},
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
      {"videoForMissionShown",
       {Posted(Key::CUSTOM_ADVERTING_ANALYTIC, Videos::REFRESH_MISSION_REWARD_SHOW)}},
      {"videoForOtherMissionShown",
       {Posted(Key::CUSTOM_ADVERTING_ANALYTIC, Videos::CHANGED_MISSION_REWARD_SHOW)}},

      // ---- what the results suggest
      {"habitatSuggested", {Posted(Key::CUSTOM_RESULT_ANALYTIC, Results::UPDATE_POUND_SHOW)}},
      {"wentToSuggestedHabitat",
       {Posted(Key::CUSTOM_RESULT_ANALYTIC, Results::UPDATE_POUND_CLICK)}},
      {"cruiseSuggested", {Posted(Key::CUSTOM_RESULT_ANALYTIC, Results::VISIT_SHOW)}},
      {"wentToSuggestedCruise", {Posted(Key::CUSTOM_RESULT_ANALYTIC, Results::VISIT_CLICK)}},
      {"shipUpgradeSuggested", {Posted(Key::CUSTOM_RESULT_ANALYTIC, Results::UPDATE_AIRSHIP_SHOW)}},
      {"wentToSuggestedShipUpgrade",
       {Posted(Key::CUSTOM_RESULT_ANALYTIC, Results::UPDATE_AIRSHIP_Click)}},
      {"sharingRecordSuggested",
       {Posted(Key::CUSTOM_SOCIAL_ANALYTIC, SocialAnalyticConstants::NEW_RECORD_UI_SHOW)}},
      {"recordShareOpened",
       {Posted(Key::CUSTOM_SOCIAL_ANALYTIC, SocialAnalyticConstants::NEW_RECORD_CLICK_SHARE)}},
      {"recordShared",
       {Posted(Key::CUSTOM_SOCIAL_ANALYTIC, SocialAnalyticConstants::NEW_RECORD_CLICK_SUCCESS)}},
      {"videoForCoinsShown",
       {Posted(Key::CUSTOM_ADVERTING_ANALYTIC, Videos::GENERATE_DOUBLE_COIN_SHOW)}},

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

      // ---- settings
      {"jumpsByFlick", {Posted(Key::CUSTOM_USER_HABIT_ANALYTIC, Habits::CHANGE_TO_FLINCK)}},
      {"jumpsByRelease", {Posted(Key::CUSTOM_USER_HABIT_ANALYTIC, Habits::CHANGE_TO_RELEASE)}},
      {"steeringChanged",
       {Posted(Key::CUSTOM_USER_HABIT_ANALYTIC, Habits::CHANGE_TOUCH_SENSIBILITY)}},
  };
  return table;
}

}  // namespace game
