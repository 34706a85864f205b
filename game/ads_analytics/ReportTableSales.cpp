/*
 * Builds the part of the report table that covers coins, purchases, subscriptions, timed offers,
 * shop entrances and live operations. Each row ties the name of something the player or the game
 * did to a list of callables, made by the factories that ReportTable.h declares. The event texts
 * come partly from the constants classes and partly from literals written in place. A text may
 * hold numbered places, which stand for the values given when a callable is called, so the table
 * itself carries no player data. The function takes no input and hands a complete map to its
 * caller.
 */
#include "game/ads_analytics/HomeAnalyticConstants.h"
#include "game/ads_analytics/LiveOpsAnalyticConstants.h"
#include "game/ads_analytics/ReportTable.h"
#include "game/ads_analytics/SwrveBaseEventsConstants.h"
#include "game/ads_analytics/SwrveBundleConstants.h"
#include "game/ads_analytics/SwrveCustomPackageConstants.h"
#include "game/ads_analytics/SwrveEpicCatDogConstants.h"
#include "game/ads_analytics/SwrveEventConstants.h"
#include "game/ads_analytics/SwrveIapConstants.h"
#include "game/ads_analytics/SwrveLassoConstants.h"
#include "game/ads_analytics/SwrvePreloadKey.h"
#include "game/ads_analytics/SwrvePreloadValue.h"
#include "game/ads_analytics/SwrveRechargeGiftConstants.h"
#include "game/ads_analytics/VirtualCurrencyEventConstants.h"
#include "game/core/KaltoEventKey.h"
#include "game/offers/AiBundleConstants.h"
#include "game/offers/NewUserGiftConstants.h"
#include "game/offers/TraderEventConstants.h"
#include "game/store/ShopEventConstants.h"
#include "game/store/UserBuyLevelIAPConstants.h"
#include "game/store/WillToPayEventConstants.h"

namespace game {

// It runs once, and the compiler would take seconds to make it fast.
__attribute__((optimize("O0"))) ReportRows SaleReports() {
  using Key = KaltoEventKey;
  using Detail = SwrvePreloadKey;
  using Basic = SwrveBaseEventsConstants;
  using Iap = SwrveIapConstants;
  using Lasso = SwrveLassoConstants;
  using Coins = VirtualCurrencyEventConstants;
  using Notices = SwrveEventConstants;
  using Home = HomeAnalyticConstants;
  using LiveOps = LiveOpsAnalyticConstants;
  using Spenders = SwrveRechargeGiftConstants;
  using OwnPack = SwrveCustomPackageConstants;
  using Recommended = AiBundleConstants;
  using CampaignSale = SwrveBundleConstants;
  using ShopEvents = ShopEventConstants;
  using Pets = SwrveEpicCatDogConstants;
  using Lacks = WillToPayEventConstants;
  using Newcomers = NewUserGiftConstants;
  using Levels = UserBuyLevelIAPConstants;
  using Trader = TraderEventConstants;
  // A caller must pass values in the order of the row's comment, as the places go by position and
  // rows differ. For purchasePaid, {"p", "7"} gives key "Level7" with value "p"; offerLevel takes
  // the level first, so {"7", "p"} gives key "7" with value "p". In energyPackBought, {"30",
  // "500", "small"} gives "Energy_Package_30", a cost count of "500" and "small" as the last
  // value. Places work in events, keys, labels and values alike. Row names must be unique: the map
  // keeps the first of two equal names and drops the other without an error. It sorts rows by
  // name, but callables within a row keep their written order.
  ReportRows rows = {
      // ---- coins and goods
      {"coinsSpent", {CampaignsAndPublisher(Basic::EVENT_BASE_EVENT, Basic::PK_SPEND_COIN, "{0}")}},
      {"coinsFound", {CampaignsAndPublisher(Basic::EVENT_BASE_EVENT, Basic::PK_FREE_COIN, "{0}")}},
      {"coinsBought", {CampaignsAndPublisher(Basic::EVENT_BASE_EVENT, Basic::PK_BUY_COIN, "{0}")}},
      // ---- purchases
      {"purchaseAsked",  // product
       {Publisher("Shop_Buy_Request", "{0}"),
        CampaignsPlainly("IAP.Buy.Shop_Buy_Request", {{Detail::PURCHASE_ID, "{0}"}}),
        Campaigns(SwrveIapConstants::IAP_PURCHASE, "click", "{0}")}},
      {"animalPurchaseAsked",  // animal
       {Publisher(Trader::EVENT_TRADER_BUY_IAP_REQUEST, "default"),
        CampaignsPlainly(ShopEvents::SWRVE_EVENT_IAP_TRADER, {{"Trader_Buy_Request", "{0}"}})}},
      {"purchaseAnswered", {Posted(Key::CUSTOM_IAP_ANALYTIC, "Shop_Buy_All_Events", "{0}")}},
      {"purchasePaid",  // product, player's level
       {Publisher("Shop_Buy_Success", "{0}"),
        CampaignsPlainly("IAP.Buy.Shop_Buy_Success", {{Detail::PURCHASE_ID, "{0}"}}),
        CampaignsPlainly(Levels::SWRVE_EVENT_PURCHASE_PROGRESS_LEVEL_IAP, {{"Level{1}", "{0}"}}),
        Publisher("Shop_Buy_Success", "{0}"),  // the publisher counts on two
        Attribution("{0}")}},
      {"animalPurchasePaid",  // animal, player's level
       {Publisher(Trader::EVENT_TRADER_BUY_IAP_SUCCESS, "default"),
        CampaignsPlainly(ShopEvents::SWRVE_EVENT_IAP_TRADER, {{"Trader_Buy_Success", "{0}"}}),
        CampaignsPlainly(Levels::SWRVE_EVENT_PURCHASE_PROGRESS_LEVEL_ANIMAL, {{"Level{1}", "{0}"}}),
        Campaigns(SwrveIapConstants::IAP_TRADER, "success")}},
      {"productLevel",  // product's name there, player's level
       {Posted(Key::CUSTOM_LEVEL_BUY_IAP_ANALYTIC, "{0}", "default", "{1}")}},
      {"traderUnlocked", {Attribution("AF_Unlock_Trader")}},
      {"traderAnimalShown",  // animal
       {Posted(Key::CUSTOM_TRADER_ANIMAL_ANALYTIC, "zoo_trasfer_in", "{0}"),
        CampaignsPlainly(ShopEvents::SWRVE_EVENT_IAP_TRADER, {{"zoo_trasfer_in", "{0}"}})}},
      {"animalOfTheDayWanted",  // animal
       {CampaignsPlainly(ShopEvents::SWRVE_EVENT_IAP_TRADER, {{"trasfer_goget_click", "{0}"}}),
        Campaigns(Iap::IAP_TRADER, Iap::CAPTURE_ENDANGERED_ANIMAL, "1"),
        Posted(Key::CUSTOM_USER_HABIT_ANALYTIC, "zoo_trasfer_IDanimal")}},
      {"traderAnimalBought", {Attribution("AF_Buy_Any_Animal")}},
      {"tourBought",  // coins, source
       {CampaignsPlainly(Coins::SWRVE_EVENT_VIRTUAL_CURRENCY_GET,
                         {{Detail::VIRTUAL_CURRENCY_GET_COUNT, "{0}"},
                          {Detail::VIRTUAL_CURRENCY_GET_SOURCE, "{1}"}}),
        CampaignsAndPublisher(Basic::EVENT_BASE_EVENT, Basic::PK_BUY_COIN, "{0}")}},
      {"quietPetBought",
       {CampaignsAndPublisher(Pets::EVENT_CATDOG, "{0}", Pets::PV_SUCCESS)}},  // cat, dog or both
      {"quietPet",
       {CampaignsAndPublisher(Pets::EVENT_CATDOG, "{0}", "{1}")}},  // which, shown or touched
      {"offerShown",                                                // product
       {Publisher("Shop_Offer_Packs_Show", "{0}"),
        CampaignsPlainly("Shop.OfferPacksDisplay", {{Detail::PURCHASE_ID, "{0}"}})}},
      {"recommendedOfferShown",  // product
       {CampaignsAndPublisher(Recommended::EVENT_AI_BUNDLE, "special_aibundle_display", "{0}")}},
      {"shopOpenedBySale", {Campaigns(Iap::IAP_SHOP, Iap::ENTRANCE, "sale_push")}},
      {"freeBoxShown",
       {Publisher("Free_Reward_Goods", "Show"), CampaignsPlainly("IAP.Reward", {{"Show", "1"}}),
        Campaigns(Iap::IAP_MYSTERY_TOUR, Iap::TOUR_STATUS, Iap::TOUR_DISPLAY)}},
      {"freeBoxOpened",
       {Publisher("Free_Reward_Goods", "Open"), CampaignsPlainly("IAP.Reward", {{"Open", "1"}}),
        Campaigns(Iap::IAP_MYSTERY_TOUR, Iap::TOUR_STATUS, Iap::TOUR_OPEN)}},
      {"freeBoxTaken",
       {Publisher("Free_Reward_Goods", "Reward"), CampaignsPlainly("IAP.Reward", {{"Reward", "1"}}),
        Campaigns(Iap::IAP_MYSTERY_TOUR, Iap::TOUR_STATUS, Iap::TOUR_COLLECT)}},
      {"freeBoxCoins",  // coins, their band
       {CampaignsAndPublisher(Basic::EVENT_BASE_EVENT, Basic::PK_FREE_COIN, "{0}"),
        CampaignsPlainly(Coins::SWRVE_EVENT_VIRTUAL_CURRENCY_GET, {{"Free_Reward_Coin", "{1}"}})}},
      {"freeEnergy",
       {Posted(Key::CUSTOM_USER_HABIT_ANALYTIC, "Free_Reward_{0}"),
        CampaignsPlainly(Coins::SWRVE_EVENT_VIRTUAL_CURRENCY_BUY_ENERGY,
                         {{Detail::VIRTUAL_CURRENCY_BUY_ENERGY_NAME, "Free_Reward_{0}"}})}},
      {"giftsOpened", {Posted(Key::CUSTOM_GIFT_ANALYTIC, "IAP_Pack_all_Click")}},
      {"giftShown", {Posted(Key::CUSTOM_GIFT_ANALYTIC, "{0}_SHOW")}},
      {"giftLookedAt", {Posted(Key::CUSTOM_GIFT_ANALYTIC, "{0}_Detail")}},
      {"giftAsked", {Posted(Key::CUSTOM_GIFT_ANALYTIC, "{0}_Click")}},
      {"giftBought",  // pack, player's level
       {Posted(Key::CUSTOM_GIFT_ANALYTIC, "{0}_Success"),
        Posted(Key::CUSTOM_LEVEL_BUY_IAP_ANALYTIC, "{0}", "default", "{1}")}},
      {"energyBought", {Posted(Key::CUSTOM_USER_HABIT_ANALYTIC, "Energy_Package_{0}")}},
      {"boughtForGifts",
       {CampaignsAndPublisher(Spenders::EVENT_RECHARGE_GIFT_EVENT, Spenders::PK_RECHARGE_GIFT_BUY,
                              "{0}")}},
      {"purchasesRestored",
       {Posted(Key::CUSTOM_ADVERTING_ANALYTIC, "UserHabits_Restore_Purchases")}},
      // ---- subscriptions
      {"subscriptionsOpened",
       {CampaignsPlainly("IAP.Subscribe", {{"Second_Events", Detail::SUBSCRIBE_CLICK}}),
        Publisher("IAP_Subscribe", SwrvePreloadValue::DEFAULT_LABEL, Detail::SUBSCRIBE_CLICK),
        Campaigns(Iap::IAP_SUBSCRIPTION, Iap::SUBSCRIBE_HOME_BTN_CLICK),
        Publisher(Iap::EVENT_IAP_SUBSCRIPTION, Iap::SUBSCRIBE_HOME_BTN_CLICK)}},
      {"subscriptionShown",  // the services' name for it, and for its page
       {Campaigns(Iap::IAP_TABS, "display", "{0}"), Campaigns(Iap::IAP_SUBSCRIPTION, "{1}"),
        Publisher(Iap::EVENT_IAP_SUBSCRIPTION, "{1}")}},
      {"subscriptionDetailsShown",  // product
       {CampaignsPlainly("IAP.Subscribe", {{Detail::SUBSCRIBE_DISPLAY, "{0}"}}),
        Publisher("IAP_Subscribe", Detail::SUBSCRIBE_DISPLAY, "{0}")}},
      {"subscriptionFilm",  // product, the services' name for it, and for its film
       {Publisher("IAP_Subscribe", "Open_Deeplink", "{0}"),
        CampaignsPlainly("IAP.Subscribe", {{"Open_Deeplink", "{0}"}}),
        Campaigns(Iap::IAP_PREVIEW, Iap::PREVIEW_IAP_NAME, "{1}"),
        Campaigns(Iap::IAP_SUBSCRIPTION, "{2}"), Publisher(Iap::EVENT_IAP_SUBSCRIPTION, "{2}")}},
      {"subscriptionDetails",  // the services' name for them
       {Campaigns(Iap::IAP_SUBSCRIPTION, "{0}"), Publisher(Iap::EVENT_IAP_SUBSCRIPTION, "{0}")}},
      {"subscriptionSold",  // what has helped, the services' name for its animal
       {Campaigns(Iap::IAP_SUBSCRIPTION, "{0}", "{1}"),
        Publisher(Iap::EVENT_IAP_SUBSCRIPTION, "{0}", "{1}")}},
      {"subscriptionPeriod",  // product, number
       {CampaignsPlainly("IAP.Subscribe", {{"{0}_count", "{1}"}}),
        Publisher("IAP_Subscribe", Detail::SUBSCRIBE_KEY, "{1}")}},
      {"knownSubscriptionPeriod",  // the services' name for it, number
       {Campaigns(Iap::IAP_SUBSCRIPTION_PURCHASE_TIMES, "{0}", "{1}")}},
      {"subscriptionOffered",
       {Campaigns(Notices::NOTIFICATION, "gameover_go_subscription", "display"),
        Campaigns(Iap::IAP_SUBSCRIPTION, Iap::LION_PUSH, "display"),
        Publisher(Iap::EVENT_IAP_SUBSCRIPTION, Iap::LION_PUSH, "display")}},
      {"subscriptionWanted",
       {Campaigns(Notices::NOTIFICATION, "gameover_go_subscription", "click"),
        Campaigns(Iap::IAP_SUBSCRIPTION, Iap::LION_PUSH, "click"),
        Publisher(Iap::EVENT_IAP_SUBSCRIPTION, Iap::LION_PUSH, "click")}},
      {"firstPayment",  // days played, player's level
       {CampaignsAndPublisher(Basic::EVENT_BASE_EVENT, Basic::PK_FIRST_PAY_DAY, "{0}"),
        CampaignsAndPublisher(Basic::EVENT_BASE_EVENT, Basic::PK_FIRST_PAY_LEVEL, "{1}")}},

      {"lassoBought",
       {CampaignsAndPublisher(Lasso::EVENT_LASSO, Lasso::PK_BUY_LASSO_CLICK, "{0}")}},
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
      {"boughtOnFirstDays", {Attribution("AF_First_Buy_Iap_In_48Hour")}},
      {"hasPaid",  // 1 or 0
       {CampaignsAndPublisher(Basic::EVENT_BASE_EVENT, Basic::PK_PAY_OR_NOT, "{0}")}},
      {"spentInAll",  // one of the labels that the total has reached
       {Campaigns(SwrveIapConstants::IAP_PAY, SwrveIapConstants::PAY_VALUE, "{0}")}},
      {"spentByDay",  // band of the total, days played
       {CampaignsAndPublisher(Basic::EVENT_BASE_EVENT, "{0}", "{1}")}},
      {"shopOpenedFromDeck",
       {Publisher(ShopEvents::EVENT_SHOP_CLICK, ShopEvents::LABEL_CLICK_BUILDING),
        CampaignsPlainly(
            std::string(ShopEvents::SWRVE_EVENT_IAP_BUY) + "." + ShopEvents::EVENT_SHOP_CLICK,
            {{Detail::IAP_BUY_TO_SHOP_ENTRANCE, ShopEvents::LABEL_CLICK_BUILDING}}),
        Campaigns(SwrveIapConstants::IAP_SHOP, SwrveIapConstants::ENTRANCE,
                  SwrveIapConstants::SHOP_MODEL_REGULAR_SHIP)}},
      {"shopOpenedFromHome",  // entrance, airship
       {Campaigns(SwrveIapConstants::IAP_SHOP, SwrveIapConstants::ENTRANCE, "{0}"),
        Publisher(ShopEvents::EVENT_SHOP_CLICK, "Main{1}"),
        CampaignsPlainly("IAP.Buy.Shop_Click", {{Detail::IAP_BUY_TO_SHOP_ENTRANCE, "Main"}})}},
      {"shopOpenedForSale",
       {Campaigns(SwrveIapConstants::IAP_SHOP, SwrveIapConstants::ENTRANCE,
                  SwrveIapConstants::SALES_BUTTON),
        Publisher(ShopEvents::EVENT_SHOP_CLICK, ShopEvents::LABEL_CLICK_OTHER_SALE),
        CampaignsPlainly("IAP.Buy.Shop_Click", {{Detail::IAP_BUY_TO_SHOP_ENTRANCE,
                                                 ShopEvents::LABEL_CLICK_OTHER_SALE}})}},
      {"shopOpenedForCoins",
       {Posted(Key::CUSTOM_GAMEDIALOG_ANALYTIC, "LACK_GAMECOINS_GAMEDIALOG_CONFIRM"),
        Publisher(ShopEvents::EVENT_SHOP_CLICK, ShopEvents::LABEL_CLICK_LACK_COIN),
        CampaignsPlainly("IAP.Buy.Shop_Click",
                         {{Detail::IAP_BUY_TO_SHOP_ENTRANCE, "LACK_GAMECOINS_GAMEDIALOG_CONFIRM"}}),
        CampaignsPlainly(Lacks::SWRVE_EVENT_LACK_OF_CURRENCY,
                         {{Detail::LACK_OF_CURRENCY_NAME, Lacks::LABEL_LACK_OF_COIN},
                          {Detail::LACK_OF_CURRENCY_RESUILT, Lacks::CLICK_TO_SHOP}}),
        Campaigns(SwrveIapConstants::IAP_SHOP, SwrveIapConstants::ENTRANCE,
                  SwrveIapConstants::LACK_COINS_NOTIFICATION)}},
      {"shopOpenedForEnergy",
       {Campaigns(Notices::NOTIFICATION, Notices::LACK_ENERGY, "click"),
        Campaigns(SwrveIapConstants::IAP_SHOP, SwrveIapConstants::ENTRANCE,
                  SwrveIapConstants::LACK_ENERGY_NOTIFICATION),
        Posted(Key::CUSTOM_USER_HABIT_ANALYTIC, "Lack_Energy_Button_Click"),
        Publisher(ShopEvents::EVENT_SHOP_CLICK, ShopEvents::LABEL_CLICK_LACK_ENERGY),
        CampaignsPlainly("IAP.Buy.Shop_Click", {{Detail::IAP_BUY_TO_SHOP_ENTRANCE,
                                                 ShopEvents::LABEL_CLICK_LACK_ENERGY}})}},
      {"shopOpenedFromBuilding",  // entrance, airship
       {Campaigns(SwrveIapConstants::IAP_SHOP, SwrveIapConstants::ENTRANCE, "{0}"),
        Publisher(ShopEvents::EVENT_SHOP_CLICK, "Building{1}"),
        CampaignsPlainly("IAP.Buy.Shop_Click",
                         {{Detail::IAP_BUY_TO_SHOP_ENTRANCE, "Building{1}"}})}},
      {"shopEntered", {Attribution("AF_Click_Enter_Shop")}},
      {"newcomersPackAsked",  // product
       {Campaigns(Newcomers::SWRVE_NEW_USER_GIFT, Newcomers::NEW_USER_GIFT_BUY_CLICK, "{0}"),
        Publisher(Newcomers::NEW_USER_GIFT, Newcomers::NEW_USER_GIFT_BUY_CLICK, "{0}")}},
      // ---- what is on for a time
      {"offerLevel",  // player's level, product
       {CampaignsPlainly(Levels::SWRVE_EVENT_PURCHASE_PROGRESS_LEVEL_IAP, {{"{0}", "{1}"}})}},
      {"mapSaleBegun",  // area
       {Campaigns(Iap::IAP_MAP_SALE, Iap::MAP_PUSH, "{0}"),
        Publisher(Iap::EVENT_IAP_MAP_SALE, Iap::MAP_PUSH, "{0}")}},
      {"mapSaleShown",  // area
       {Campaigns(Iap::IAP_MAP_SALE, Iap::MAP_SHOW, "{0}"),
        Publisher(Iap::EVENT_IAP_MAP_SALE, Iap::MAP_SHOW, "{0}")}},
      {"mapSaleIconPressed",
       {Campaigns(Iap::IAP_MAP_SALE, Iap::BUTTON_CLICK),
        Publisher(Iap::EVENT_IAP_MAP_SALE, Iap::BUTTON_CLICK, "1")}},
      {"mapSaleBought",  // area
       {Campaigns(Iap::IAP_MAP_SALE, Iap::MAP_BUY, "{0}"),
        Publisher(Iap::EVENT_IAP_MAP_SALE, Iap::MAP_BUY, "{0}")}},
      {"welcomeSaleBought", {Attribution("AF_Buy_Newer_Bundle")}},
      {"spendersGiftIconPressed",
       {CampaignsAndPublisher(Spenders::EVENT_RECHARGE_GIFT_EVENT,
                              Spenders::PK_RECHARGE_HOME_CLICK)}},
      {"spendersGiftShown",
       {CampaignsAndPublisher(Spenders::EVENT_RECHARGE_GIFT_EVENT, Spenders::PK_RECHARGE_DISPLAY)}},
      {"spendersGiftToShop",
       {CampaignsAndPublisher(Spenders::EVENT_RECHARGE_GIFT_EVENT, Spenders::PK_GO_STORE_CLICK)}},
      {"spendersGiftTaken",
       {CampaignsAndPublisher(Spenders::EVENT_RECHARGE_GIFT_EVENT, Spenders::PK_GET_REWARD)}},
      {"ownPackIconPressed",
       {CampaignsAndPublisher(OwnPack::EVENT_CUSTOM_PACKAGE_EVENT, OwnPack::PK_ICON_CLICK)}},
      {"ownPackShown",
       {CampaignsAndPublisher(OwnPack::EVENT_CUSTOM_PACKAGE_EVENT, OwnPack::PK_MAIN_DISPLAY)}},
      {"ownPackBought",  // product
       {CampaignsAndPublisher(OwnPack::EVENT_CUSTOM_PACKAGE_EVENT, OwnPack::PK_BUNDLE_BUY, "{0}")}},
      {"ownPackChoiceBought",  // product, reward
       {CampaignsAndPublisher(OwnPack::EVENT_CUSTOM_PACKAGE_EVENT, "{0}", "{1}")}},
      {"recommendedSalePressed",
       {Campaigns(Recommended::EVENT_AI_BUNDLE, Recommended::PK_AI_BUNDLE_BUTTON)}},
      {"recommendedSaleShown",  // product
       {Campaigns(Recommended::EVENT_AI_BUNDLE, Recommended::PK_AI_BUNDLE_DISPLAY, "{0}")}},
      {"recommended",  // product
       {Campaigns(Recommended::EVENT_AI_BUNDLE, Recommended::PK_AI_BUNDLE_PUSH, "{0}")}},
      {"saleBought",  // product
       {Campaigns(Recommended::EVENT_AI_BUNDLE, Recommended::PK_AI_BUNDLE_BUY, "{0}")}},
      {"recommendedOfferBought",  // product
       {CampaignsAndPublisher(Recommended::EVENT_AI_BUNDLE, Recommended::PK_AI_SPECIAL_BUNDLE_BUY,
                              "{0}")}},
      {"campaignSalePressed",
       {Campaigns(CampaignSale::EVENT_SWRVE_BUNDLE, CampaignSale::PK_SWRVE_BUNDLE_BUTTON)}},
      {"campaignSaleShown",  // product
       {Campaigns(CampaignSale::EVENT_SWRVE_BUNDLE, CampaignSale::PK_SWRVE_BUNDLE_DISPLAY, "{0}")}},
      {"campaignSaleBought",  // product
       {Campaigns(CampaignSale::EVENT_SWRVE_BUNDLE, CampaignSale::PK_SWRVE_BUNDLE_BUY, "{0}")}},

      {"energyPackBought",  // energy, coins, its size
       {Posted(Key::CUSTOM_USER_HABIT_ANALYTIC, "Energy_Package_{0}"),
        CampaignsPlainly(Coins::SWRVE_EVENT_VIRTUAL_CURRENCY_COST,
                         {{Detail::VIRTUAL_CURRENCY_COST_COUNT, "{1}"},
                          {Detail::VIRTUAL_CURRENCY_COST_SOURCE, "Coin_Buy_Energy_{0}"}}),
        CampaignsPlainly(Coins::SWRVE_EVENT_VIRTUAL_CURRENCY_BUY_ENERGY,
                         {{Detail::VIRTUAL_CURRENCY_BUY_ENERGY_NAME, "Coin_Buy_Energy_{0}"}}),
        CampaignsPlainly(Notices::ECONOMY_PURCHASE, {{Notices::ENERGY, "{2}"}})}},
      {"shopOpenedForSpaceAirship",
       {Campaigns(SwrveIapConstants::IAP_SHOP, SwrveIapConstants::ENTRANCE,
                  SwrveIapConstants::ROCKET_BUTTOM)}},
      {"campaignOpenedShop",
       {Posted(Key::CUSTOM_HOME_ANALYTIC, ShopEvents::EVENT_SHOP_CLICK,
               ShopEvents::LABEL_CLICK_KT_DEEPLINK),
        CampaignsPlainly(
            std::string(ShopEvents::SWRVE_EVENT_IAP_BUY) + "." + ShopEvents::EVENT_SHOP_CLICK,
            {{Detail::IAP_BUY_TO_SHOP_ENTRANCE, ShopEvents::LABEL_CLICK_KT_DEEPLINK}})}},
      {"shopOpenedByCampaign",
       {Campaigns(SwrveIapConstants::IAP_SHOP, SwrveIapConstants::ENTRANCE,
                  SwrveIapConstants::SWRVE_PUSH)}},
      {"lookedAroundInZoo", {CampaignsPlainly("Swrve_Triger_Deeplink")}},
      {"noEnergyToPlay",
       {Posted(Key::CUSTOM_USER_HABIT_ANALYTIC, Home::LACK_ENERGY_BUTTON_SHOW),
        CampaignsPlainly(Lacks::SWRVE_EVENT_LACK_OF_CURRENCY,
                         {{Detail::LACK_OF_CURRENCY_NAME, Lacks::LABEL_LACK_OF_ENERGY},
                          {Detail::LACK_OF_CURRENCY_RESUILT, SwrvePreloadValue::DISPLAY}}),
        Campaigns(SwrveEventConstants::NOTIFICATION, SwrveEventConstants::LACK_ENERGY,
                  SwrveEventConstants::DISPLAY)}},

      // ---- the live operations
      {"liveOpsPacksWanted",
       {Publisher(LiveOps::LIVE_OPS_REQUEST_DATA, SwrvePreloadValue::DEFAULT_LABEL),
        CampaignsPlainly(LiveOps::SWRVE_EVENT_LIVEOPS_REQUEST,
                         {{Detail::LIVEOPS_REQUEST, LiveOps::LIVE_OPS_REQUEST_DATA}})}},
      {"liveOpsPacksCame",
       {Publisher(LiveOps::LIVE_OPS_REQUEST_SUCCESS, SwrvePreloadValue::DEFAULT_LABEL),
        CampaignsPlainly(LiveOps::SWRVE_EVENT_LIVEOPS_REQUEST,
                         {{Detail::LIVEOPS_REQUEST, LiveOps::LIVE_OPS_REQUEST_SUCCESS}})}},
      {"liveOpsPacksFailed",
       {Publisher(LiveOps::LIVE_OPS_REQUEST_FAIL, SwrvePreloadValue::DEFAULT_LABEL),
        CampaignsPlainly(LiveOps::SWRVE_EVENT_LIVEOPS_REQUEST,
                         {{Detail::LIVEOPS_REQUEST, LiveOps::LIVE_OPS_REQUEST_FAIL}})}},
      {"liveOpsProductsWanted",
       {Publisher(LiveOps::LIVE_OPS_REQUEST_PERMANENT_DATA, SwrvePreloadValue::DEFAULT_LABEL),
        CampaignsPlainly(LiveOps::SWRVE_EVENT_LIVEOPS_PERMANENT_REQUEST,
                         {{Detail::LIVEOPS_REQUEST, LiveOps::LIVE_OPS_REQUEST_PERMANENT_DATA}})}},
      {"liveOpsProductsCame",
       {Publisher(LiveOps::LIVE_OPS_REQUEST_PERMANENT_SUCCESS, SwrvePreloadValue::DEFAULT_LABEL),
        CampaignsPlainly(LiveOps::SWRVE_EVENT_LIVEOPS_PERMANENT_REQUEST,
                         {{Detail::LIVEOPS_REQUEST, LiveOps::LIVE_OPS_REQUEST_SUCCESS}})}},
      {"liveOpsProductsFailed",
       {Publisher(LiveOps::LIVE_OPS_REQUEST_PERMANENT_FAIL, SwrvePreloadValue::DEFAULT_LABEL),
        CampaignsPlainly(LiveOps::SWRVE_EVENT_LIVEOPS_PERMANENT_REQUEST,
                         {{Detail::LIVEOPS_REQUEST, LiveOps::LIVE_OPS_REQUEST_FAIL}})}},
      {"liveOpsVipPacksWanted",
       {Publisher(LiveOps::LIVE_OPS_REQUEST_VIP_DATA, SwrvePreloadValue::DEFAULT_LABEL),
        CampaignsPlainly(LiveOps::SWRVE_EVENT_LIVEOPS_VIP_REQUEST,
                         {{Detail::LIVEOPS_REQUEST, LiveOps::LIVE_OPS_REQUEST_VIP_DATA}})}},
      {"liveOpsVipPacksCame",
       {Publisher(LiveOps::LIVE_OPS_REQUEST_VIP_SUCCESS, SwrvePreloadValue::DEFAULT_LABEL),
        CampaignsPlainly(LiveOps::SWRVE_EVENT_LIVEOPS_VIP_REQUEST,
                         {{Detail::LIVEOPS_REQUEST, LiveOps::LIVE_OPS_REQUEST_SUCCESS}})}},
      {"liveOpsVipPacksFailed",
       {Publisher(LiveOps::LIVE_OPS_REQUEST_VIP_FAIL, SwrvePreloadValue::DEFAULT_LABEL),
        CampaignsPlainly(LiveOps::SWRVE_EVENT_LIVEOPS_VIP_REQUEST,
                         {{Detail::LIVEOPS_REQUEST, LiveOps::LIVE_OPS_REQUEST_FAIL}})}},
      {"liveOpsProductClicked",  // product
       {Publisher(LiveOps::LIVE_OPS_IAP_CLICK, "{0}"),
        CampaignsPlainly(LiveOps::SWRVE_EVENT_LIVEOPS_IAP,
                         {{LiveOps::LIVE_OPS_IAP_CLICK, "{0}"}})}},
      {"liveOpsProductBought",  // product
       {Publisher(LiveOps::LIVE_OPS_IAP_BUY, "{0}"),
        CampaignsPlainly(LiveOps::SWRVE_EVENT_LIVEOPS_IAP, {{LiveOps::LIVE_OPS_IAP_BUY, "{0}"}})}},
  };
  // The map is a local returned by name, so it is moved or built straight in the caller's place,
  // and the caller owns the rows outright. That matters for the size of the table: the braces
  // above have already copied every row once, because the elements of an initializer list are
  // const and can't be moved from. Nothing is cached here, so each call builds a new, independent
  // map, and changing one result leaves the next untouched. If these rows are joined to another
  // map with insert, a name already there keeps its old row, so names need to be unique across the
  // joined maps too.
  return rows;
}

}  // namespace game
