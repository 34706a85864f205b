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
#include "game/ads_analytics/SwrveRunConstants.h"
#include "game/ads_analytics/SwrveSpecialBossConstants.h"
#include "game/ads_analytics/SwrveSpringfestivalConstants.h"
#include "game/ads_analytics/UserHabitsAnalyticConstants.h"
#include "game/ads_analytics/VirtualCurrencyEventConstants.h"
#include "game/core/KaltoEventKey.h"
#include "game/customisation/HatAnalyticConstants.h"
#include "game/store/ShopEventConstants.h"

namespace game {

const std::map<std::string, std::vector<ReportTo>>& ReportTable() {
  using Key = KaltoEventKey;
  using Detail = SwrvePreloadKey;
  using Basic = SwrveBaseEventsConstants;
  using Boss = SwrveSpecialBossConstants;
  using Cruises = SwrveOpenBusinessConstants;
  using Videos = AdvertingAnalyticConstants;
  using Coins = VirtualCurrencyEventConstants;
  using Elephant = SwrveAppsflyerConstants;
  using Habits = UserHabitsAnalyticConstants;
  using Home = HomeAnalyticConstants;
  using Results = ResultAnalyticConstants;
  using Run = SwrveRunConstants;
  using ShopEvents = ShopEventConstants;
  static const std::map<std::string, std::vector<ReportTo>> table = {
      // ---- coins and goods
      {"coinsSpent", {CampaignsAndPublisher(Basic::EVENT_BASE_EVENT, Basic::PK_SPEND_COIN, "{0}")}},
      {"coinsFound", {CampaignsAndPublisher(Basic::EVENT_BASE_EVENT, Basic::PK_FREE_COIN, "{0}")}},
      {"coinsBought", {CampaignsAndPublisher(Basic::EVENT_BASE_EVENT, Basic::PK_BUY_COIN, "{0}")}},
      {"lassoBought",
       {CampaignsAndPublisher(SwrveLassoConstants::EVENT_LASSO,
                              SwrveLassoConstants::PK_BUY_LASSO_CLICK, "{0}")}},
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
      {"vipOpenedFromHome", {CampaignsAndPublisher("vip", "vip_click", "vip_Habitat")}},
      {"vipSkillShown", {CampaignsAndPublisher("vip", "skill", "{0}")}},  // animal

      {"lassosOpened",
       {CampaignsAndPublisher(SwrveLassoConstants::EVENT_LASSO,
                              SwrveLassoConstants::PK_LASSO_CLICK)}},
      {"hatsOpened",
       {Posted(Key::CUSTOM_HAT_ANALYTIC, HatAnalyticConstants::HAT_MAIN_IN),
        Attribution(HatAnalyticConstants::APPFLYER_OPEN_HAT_UI),
        CampaignsAndPublisher(Basic::EVENT_BASE_EVENT, Basic::PK_HAT_BUTTON_CLICK)}},
      {"hatWorn",  // hat
       {Posted(Key::CUSTOM_HAT_ANALYTIC, HatAnalyticConstants::HAT_MAIN_SELECT, "{0}"),
        CampaignsAndPublisher(Basic::EVENT_BASE_EVENT, Basic::PK_WEAR_HAT)}},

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
