#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>
#include <nlohmann/json.hpp>

#include "engine/app/Device.h"
#include "engine/app/Input.h"
#include "engine/app/SettingsStore.h"
#include "engine/core/Assets.h"
#include "engine/core/Clock.h"
#include "engine/core/Log.h"
#include "engine/core/Secrets.h"
#include "engine/scene/RectTransform.h"
#include "engine/scene/World.h"
#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Text.h"
#include "engine/ui/UiEvents.h"
#include "game/platform/AndroidCaller.h"
#include "game/platform/KaltoNxoAccount.h"
#include "game/platform/KaltoNxoAchievement.h"
#include "game/platform/KaltoNxoAnalytics.h"
#include "game/platform/KaltoNxoInitConfig.h"
#include "game/platform/KaltoNxoLeaderboard.h"
#include "game/platform/KaltoNxoPayment.h"
#include "game/platform/KaltoNxoRecordVideo.h"
#include "game/platform/KaltoNxoSDK.h"
#include "game/platform/KaltoNxoShareInfo.h"
#include "game/platform/KaltoNxoUser.h"
#include "game/platform/KaltoNxoUtils.h"
#include "game/platform/KaltoNxoiCloud.h"
#include "phone/AdView.h"
#include "phone/Answers.h"
#include "phone/Dialogs.h"
#include "phone/Phone.h"
#include "tests/Afresh.h"

using namespace game;
using phone::Answers, phone::Dialogs, phone::Phone, phone::Reply;

namespace {

std::string heard;

// An object of the game that the phone answers by name.
class Asker : public Component {
  COMPONENT(Asker, Component)
 public:
  void Hear(const std::string& text) { heard += text + ";"; }
};
FIELDS(Asker)
HANDLERS(Asker, Hear)

void HearPayments() {
  using Pay = KaltoNxoPayment;
  const auto ids = [](const std::vector<KaltoNxoProductData>& products) {
    std::string all;
    for (const auto& p : products)
      all += fmt::format(" {}{} {} {}", p.orderId, p.productId, p.price, ToString(p.productType));
    return all;
  };
  Pay::SetPurchaseDelegate([](PayEvent status, const std::string& order, const std::string& channel,
                              const std::string& product, const std::string& extra, PayType type) {
    heard += fmt::format("paid {} '{}' '{}' {} {} '{}';", ToString(status), order, channel, product,
                         ToString(type), extra);
  });
  Pay::SetValidatePaymentDelegate([](const std::string& product, const KaltoNxoIAPReceipt& r) {
    heard += fmt::format("receipt {} '{}' '{}{}';", product, r.channelProductId, r.purchaseData,
                         r.transactionReceipt);
  });
  const auto products = [ids](const char* what) {
    return [=](bool success, const std::vector<KaltoNxoProductData>& list) {
      heard += fmt::format("{} {}{};", what, success, ids(list));
    };
  };
  Pay::SetRequestProductsInfoDelegate(products("products"));
  Pay::SetLossOrderIdPurchasesDelegate(products("lost"));
  Pay::SetQuerySubscriptionsDelegate(
      [](int code, double time, const std::vector<KaltoNxoSubscriptionInfo>& list) {
        heard += fmt::format("subscriptions {} {}", code, time);
        for (const auto& s : list)
          heard += fmt::format(" {} {} {}", s.uniformProductId, s.expiresTime, s.autoRenewing);
        heard += ";";
      });
  Pay::SetGetPromotionProductDelegate([](int code, const KaltoNxoProductData* product) {
    heard += fmt::format("promoted {} {};", code, product ? product->productId : "nothing");
  });
  Pay::SetFetchStorePromotionOrderDelegate([](int code, const std::vector<std::string>& list) {
    heard += fmt::format("order {} {};", code, list.size());
  });
  Pay::SetSendGoodsFailDelegate([](bool success, const std::string& error) {
    heard += fmt::format("not delivered {} '{}';", success, error);
  });
}

class PhoneTest : public testing::Test {
 protected:
  void SetUp() override {
    StartAfresh();
    Clock::SetUtc(1700000000);
    SettingsStore::Open("");
    Device::SetPlatform(Platform::Android);
    Device::SetNetworkReachable(true);
    SwitchOn();
    std::filesystem::remove_all(Phone::Folder());
    heard.clear();
    KaltoNxoSDK::setShareDelegate(
        [](bool success, int type) { heard += fmt::format("share {} {};", success, type); });
    KaltoNxoSDK::setiCloudGetValueDelegate(
        [](int code, const std::string& name, const std::string& value) {
          heard += fmt::format("cloud {} {} '{}';", code, name, value);
        });
    const auto user = [](const char* what) {
      return [what](AccountEvent event, const KaltoNxoUser* u) {
        heard += fmt::format("{} {} {};", what, ToString(event),
                             u ? fmt::format("{} level {}", u->nickName, u->level) : "nobody");
      };
    };
    HearPayments();
    KaltoNxoAccount::SetLoginDelegate(user("login"));
    KaltoNxoAccount::SetSwitchAccountDelegate(user("switch"));
    KaltoNxoAccount::SetLogoutDelegate(
        [](AccountEvent event) { heard += "logout " + ToString(event) + ";"; });
  }
  void TearDown() override {
    phone::JavaClass::SetListener(nullptr);
    World::Reset();
    Phone::Restart();
  }
  // The next start of the program: only the files are left.
  static void SwitchOn() {
    World::Reset();
    Phone::Restart();
    KaltoNxoSDK::InstantiateSdkPrefab();
  }
  static std::string Heard(int frames = 3) {
    while (frames--) World::RunFrame(0.1f);
    return std::exchange(heard, "");
  }
};

TEST_F(PhoneTest, EveryAnswerFindsItsReceiverOrIsRefused) {
  KaltoNxoSDK::ShowUserPrivateInfoUI("key", [](bool consent, bool child, int age) {
    heard += fmt::format("privacy {} {} {};", consent, child, age);
  });
  KaltoNxoSDK::QueryUserAgreementAndPrivacyInfo(
      [](bool update, int age, const std::string& terms, const std::string& privacy) {
        heard += fmt::format("agreement {} {} '{}' '{}';", update, age, terms, privacy);
      });
  Heard();
  const struct {
    std::string answer;
    const char* told;
    int errors;
  } cases[] = {
      {R"({"resulType":4001,"code":1,"snsType":"4"})", "share true 4;", 0},
      {R"({"resulType":"4001","code":0,"snsType":4})", "share false 4;", 0},
      {R"({"resulType":4001,"code":1})", "", 1},
      {R"({"resulType":4001,"code":"ok","snsType":4})", "", 1},
      {R"({"resulType":3002,"code":null})", "", 1},
      {R"({"resulType":3002,"code":"1"})", "logout Success;", 0},
      {R"({"resulType":2001,"code":1,"orderId":"o1","payType":"2","uniformProductId":"p1","extra":)"
       R"({"productId":"s1","purchaseData":"d"}})",
       R"(paid PaySuccess 'o1' '' p1 PayTypeAlipay '{"productId":"s1","purchaseData":"d"}';)"
       "receipt p1 's1' 'd';",
       0},
      {R"({"resulType":2001,"code":0})", "paid PayCannel '' ''  PayTypeChannel '';receipt  '' '';",
       0},
      {R"({"resulType":2001,"code":205,"payType":"wx"})", "", 1},
      {R"({"resulType":2001,"code":3,"uniformProductId":"p1","extra":"text"})",
       "paid PayVerifyFail '' '' p1 PayTypeChannel 'text';", 1},
      {R"({"resulType":2003,"code":0})", "products false;", 0},
      {R"({"resulType":2003,"code":1,"data":[]})", "products true;", 0},
      {R"({"resulType":2003,"code":1})", "", 1},
      {R"({"resulType":2003,"code":1,"data":[7]})", "", 1},
      {R"({"resulType":2003,"code":1,"data":[null,{"productId":"p1","price":" 1.5e1 "},)"
       R"({"productId":"p2","price":"1,5","ProductType":"2"}]})",
       "products true p1 15 NonConsumables p2 0 Auto_Subscription;", 0},
      {R"({"resulType":2005,"code":1,"data":[{"orderId":"o1","productId":"p1"}]})",
       "lost true o1p1 0 NonConsumables;", 0},
      {R"({"resulType":2006,"code":1,"serverTime":5,"data":[{"uniformProductId":"p1",)"
       R"("expiresTime":"7","autoRenewing":"TRUE"},{"uniformProductId":"p2","autoRenewing":3}]})",
       "subscriptions 1 5 p1 7 true p2 0 false;", 0},
      {R"({"resulType":2006,"code":2})", "subscriptions 2 0;", 0},
      {R"({"resulType":2008,"code":1,"storePromotionOrder":["a",null]})", "", 1},
      {R"({"resulType":2008,"code":1})", "order 1 0;", 0},
      {R"({"resulType":2011,"code":1,"productId":"p1"})", "promoted 1 p1;", 0},
      {R"({"resulType":2011,"code":0,"productId":"p1"})", "promoted 0 nothing;", 0},
      {R"({"resulType":2012,"uniformProductId":"p1","response":"{\"transactionReceipt\":\"t\"}"})",
       "receipt p1 '' 't';", 0},
      {R"({"resulType":2012,"uniformProductId":""})", "", 0},
      {R"({"resulType":2014,"code":1,"error":"late"})", "not delivered true 'late';", 0},
      {R"({"resulType":3001,"code":4})", "login Fail_NetWork nobody;", 0},
      {R"({"resulType":3001,"code":1,"data":{"nickName":"Bo","level":"x"}})",
       "login Success Bo level 0;", 0},
      {R"({"resulType":3001,"code":1,"data":{"nickName":null}})", "", 1},
      {R"({"resulType":3003,"code":1})", "", 1},
      {R"({"resulType":6001,"code":1,"saveName":"a","saveValue":"b"})", "cloud 1 a 'b';", 0},
      {R"({"resulType":6001,"code":0})", "cloud 0  '';", 0},
      {R"({"resulType":8001,"age":"12","isChild":"True","accept":false})", "privacy false true 12;",
       0},
      {R"({"resulType":8001,"isChild":"perhaps"})", "", 1},
      {R"({"resulType":8002,"code":1})", "", 0},
      {R"({"resulType":8002,"data":{"is_update":true,"child_age_limit":14,"url_terms":"t"}})",
       "agreement true 14 't' '';", 0},
      {R"({"resulType":8002,"data":7})", "", 1},
      {"", "", 0},
      {R"({"resulType":40)", "", 0},
      {R"([1,2])", "", 1},
      {R"({"resulType":4001,"code":)" + std::string(70000, '['), "", 0},
  };
  for (const auto& c : cases) {
    Log::Clear();
    World::PostMessage("KaltoNxoSDK", "KaltoNxoSDKCallBackResult", c.answer);
    EXPECT_EQ(Heard(1), c.told) << c.answer;
    EXPECT_EQ(Log::Total(LogLevel::Error), c.errors) << c.answer;
  }
}

// The services find their arguments by place and type only.
TEST_F(PhoneTest, CallsHandOverWhatTheServicesExpect) {
  Asker* asker = World::Create("Shop")->Add<Asker>();
  KaltoNxoInitConfig config{.AppKey = "abc", .GameType = GameType::OFFLINE};
  config.GACustomDimensions01 = {"A", "B"};
  const std::string sdk = R"("KaltoNxoSDK", "KaltoNxoSDKCallBackResult")";
  const struct {
    std::function<void()> call;
    std::string expected;
  } cases[] = {
      {[&] { KaltoNxoSDK::InitWithConfig(&config); },
       R"(KaltoGameSDK.initWithConfig("{"appKey":"***","regionCode":"","gameType":0,)"
       R"("gaCustomDimensions01":["A","B"],"gaCustomDimensions02":null,"gaCustomDimensions03":null,)"
       R"("gaResourceCurrencies":null,"gaResourceItemTypes":null,"appsflyerCustomUserID":null}"))"},
      {[&] { KaltoNxoSDK::InitWithConfig(&config); }, ""},  // once is enough
      {[] { KaltoNxoSDK::ShowUserPrivateInfoUI("key", nullptr); },
       "KaltoGameUtils.showUserPrivateInfoUI(" + sdk + ", ***)"},
      {[] { KaltoNxoUtils::Share({}); },
       "KaltoShare.share(" + sdk +
           R"(, "{"snsType":128,"title":"Herdlift","desc":"Hello word!",)"
           R"("image":"share_test_image.png","url":"https://www.example.com/herdlift",)"
           R"("qrLogo":"qrLogo.png","qrText":"长按识别二维码 \n 求挑战！求带走！","qrTextX":0.0,)"
           R"("qrImageX":0.0,"gameLogo":"sharelogo.png","gameLogoX":0.0,"composite":true}"))"},
      {[] { KaltoNxoAccount::Login(LoginType::Wechat, "secret"); },
       "KaltoUserCenter.login(4, ***, " + sdk + ")"},
      {[] { KaltoNxoiCloud::DeleteFromCloud("GameData.dat"); },
       R"(KaltoUserCenter.saveToCloud("GameData.dat", ""))"},
      {[] { KaltoNxoLeaderboard::updateScore("best", 5); },
       R"(KaltoUserCenter.updateScore("best", 5L))"},
      {[] { KaltoNxoAchievement::achievementsUnlock("a", 2); },
       R"(KaltoUserCenter.achievementsUnlock("a", 2))"},
      {[] { KaltoNxoAnalytics::onGameReward(5, "daily", 3); },
       R"(KaltoAnalytics.onGameReward(5.0, 3, "daily"))"},
      {[] { KaltoNxoAnalytics::customEvent("Guide"); },
       R"(KaltoAnalytics.customEvent("Guide", null))"},
      {[] { KaltoNxoAnalytics::validateInAppPurchase_GooglePlay("k", "s", "d", "1.99", "USD"); },
       R"(KaltoAnalytics.validateInAppPurchase(***, ***, ***, "1.99", "USD"))"},
      {[] { KaltoNxoPayment::Purchase("p1", PayType::PayTypeSMS, ""); },
       R"(KaltoPurchase.purchase("p1", 4, null, )" + sdk + ")"},
      {[] {
         KaltoNxoPayment::Purchase({PayType::PayTypeWechat, PayType::PayTypeChannel}, "p1", "x");
       },
       R"(KaltoPurchase.purchase("{"payType":[1,3]}", "p1", )" + sdk + ")"},
      {[] {
         KaltoNxoPayment::SendGoodsOver({"1", "2", "3"});
       },
       R"(KaltoPurchase.sendGoods(["1", "2", "3"]))"},
      {[] { KaltoNxoUtils::ShowAlert("", "Hi", "Yes"); },
       R"(KaltoGameUtils.showAlert("", "Hi", "Yes", "", "", "", ""))"},
      {[&] { KaltoNxoUtils::exit(asker, "Hear"); }, R"(KaltoGameUtils.exit("Shop", "Hear"))"},
      {[] { KaltoNxoUtils::exit(nullptr, "Hear"); }, ""},
      {[] { KaltoNxoRecordVideo::StopRecordVideo(); }, ""},
  };
  std::string called;
  phone::JavaClass::SetListener([&](const std::string& call) { called += call; });
  for (const auto& c : cases) {
    called.clear();
    c.call();
    EXPECT_EQ(called, c.expected.empty() ? "" : "com.kalto.bridge.api." + c.expected);
  }
  EXPECT_EQ(Log::Total(LogLevel::Error), 0);
  EXPECT_EQ(Log::Total(LogLevel::Warning), 1);  // the second start
}

TEST_F(PhoneTest, TheCloudKeepsTextsAndSaysWhenItCannot) {
  {
    const SettingsStore::Together frame;  // which the game saves at its end
    KaltoNxoiCloud::saveToCloud("GameData.dat", "progress");
    EXPECT_FALSE(std::filesystem::exists(Phone::Folder() + "/cloud/guest/GameData.dat"));
  }
  KaltoNxoiCloud::saveToCloud("../../album/1", "photo");
  SwitchOn();
  KaltoNxoiCloud::loadToCloud("GameData.dat");
  KaltoNxoiCloud::loadToCloud("../../album/1");
  KaltoNxoiCloud::loadToCloud("other");
  EXPECT_EQ(heard, "");  // never inside the call
  EXPECT_EQ(Heard(),
            "cloud 1 GameData.dat 'progress';cloud 1 ../../album/1 'photo';cloud 1 other '';");

  const struct {
    Reply reply;
    const char *soon, *later;
  } cases[] = {{Reply::Failed, "cloud 0 GameData.dat '';", ""},
               {Reply::Later, "", "cloud 1 GameData.dat 'progress';"},
               {Reply::Never, "", ""},
               {Reply::Broken, "", ""}};
  for (const auto& c : cases) {
    Answers::Set("loadToCloud", c.reply);
    KaltoNxoiCloud::loadToCloud("GameData.dat");
    EXPECT_EQ(Heard(), c.soon) << ToString(c.reply);
    EXPECT_EQ(Heard(100), c.later) << ToString(c.reply);
  }
  Answers::Reset();
  Device::SetNetworkReachable(false);
  KaltoNxoiCloud::loadToCloud("GameData.dat");
  EXPECT_EQ(Heard(), "cloud 0 GameData.dat '';");

  // Another account has a cloud of its own.
  Device::SetNetworkReachable(true);
  KaltoNxoAccount::Login(LoginType::Channel, "");
  SwitchOn();
  EXPECT_TRUE(KaltoNxoAccount::IsLogin());
  KaltoNxoiCloud::loadToCloud("GameData.dat");
  EXPECT_EQ(Heard(), "cloud 1 GameData.dat '';");
}

TEST_F(PhoneTest, WhatThePhoneKeepsIsThePlayersAlone) {
  namespace fs = std::filesystem;
  Phone::Write("account.json", {{"userId", "../../../stranger"}});
  KaltoNxoiCloud::saveToCloud("GameData.dat", "progress");
  int files = 0;
  for (const auto& entry : fs::recursive_directory_iterator(Phone::Folder())) {
    if (!entry.is_regular_file()) continue;
    ++files;
    EXPECT_EQ(entry.status().permissions() & (fs::perms::group_all | fs::perms::others_all),
              fs::perms::none)
        << entry.path();
  }
  EXPECT_EQ(files, 2);  // the copy lies below this folder, whatever the account is called
}

TEST_F(PhoneTest, AnErrorInOneReceiverStopsOnlyThatAnswer) {
  KaltoNxoSDK::setShareDelegate([](bool, int type) {
    heard += fmt::format("share {};", type);
    if (type == 1) throw std::runtime_error("no album");
  });
  for (const char* type : {"1", "2"})
    World::PostMessage("KaltoNxoSDK", "KaltoNxoSDKCallBackResult",
                       fmt::format(R"({{"resulType":4001,"code":1,"snsType":{}}})", type));
  EXPECT_EQ(Heard(1), "share 1;share 2;");
  EXPECT_TRUE(Log::Has(LogLevel::Error, "no album"));
}

TEST_F(PhoneTest, WithoutServicesTheGameGoesOn) {
  AndroidCaller lost("com.kalto.bridge.api.KaltoLost");
  for (int i = 0; i < 3; ++i) EXPECT_FALSE(lost.Call<bool>("isLogin"));
  EXPECT_EQ(Log::Counts(LogLevel::Warning),
            (std::map<std::string, int>{{"com.kalto.bridge.api.KaltoLost.", 1}}));

  EXPECT_EQ(KaltoNxoUtils::GetPublishChannelCode(), "GooglePlay");
  KaltoNxoAccount::Login(LoginType::Channel, "");
  Heard();
  Device::SetPlatform(Platform::Other);
  KaltoNxoiCloud::loadToCloud("GameData.dat");
  KaltoNxoUtils::ShowAlert("", "Hi", "Yes");
  EXPECT_FALSE(KaltoNxoAccount::IsLogin());
  EXPECT_EQ(KaltoNxoUtils::GetPublishChannelCode(), "");
  EXPECT_EQ(KaltoNxoUtils::StringParams("GoogleLogin_Later_Num", "7"), "7");
  EXPECT_EQ(Dialogs::open(), nullptr);
  EXPECT_EQ(Heard(), "");
  EXPECT_EQ(Log::Total(LogLevel::Warning) + Log::Total(LogLevel::Error), 1);
}

// The game asks only when it starts, and may stay open until then.
TEST_F(PhoneTest, AnnouncesOnSundayWhatTheNextWeekBrings) {
  Clock::SetUtc(1804449600);  // the 7th of March 2027, 20:00
  for (const auto& [key, begin] : {std::pair{"Special_Boss_Data", "20270308"},
                                   {"Special_Sale_Data", "2027031000"},
                                   {"Mini_Event_DecorationAppear", "2027030800"},
                                   {"Badge_Store_refresh", "start_time\":\"20270308"},
                                   {"Medium_Events", "20270305"}})  // they still run
    EXPECT_NE(KaltoNxoUtils::StringParams(key, "").find(begin), std::string::npos) << key;
}

TEST_F(PhoneTest, AnAlertWaitsForThePlayersFinger) {
  Dialogs::SetAutomatic(std::nullopt);
  Asker* asker = World::Create("Shop")->Add<Asker>();
  KaltoNxoUtils::ShowAlert("Trader", "Buy the zebra?", "Yes", "No", "Later", asker, "Hear");
  KaltoNxoUtils::ShowAlert("", "Second", "Fine", "", "", asker, "Hear");
  const auto tap = [](const std::string& text) {
    for (Button* b : World::FindAll<Button>())
      if (b->GetInChildren<Text>()->text == text) return b->Click(), true;
    return false;
  };
  EXPECT_EQ(Heard(), "");
  EXPECT_FALSE(tap("Fine"));  // not yet
  EXPECT_TRUE(tap("No"));
  EXPECT_EQ(Heard(), "0;");
  EXPECT_TRUE(tap("Fine"));
  EXPECT_EQ(Heard(), "1;");
  KaltoNxoUtils::ShowAlert("", "Buy the zebra?", "Yes", "No", "", asker, "Hear");
  Dialogs::Back();
  EXPECT_EQ(Heard(), "");  // it stays
  EXPECT_TRUE(tap("Yes"));
  EXPECT_EQ(Heard(), "1;");
  EXPECT_EQ(World::FindAll<Button>().size(), 0u);

  // The back key asks to leave; pressed again it takes the question back.
  KaltoNxoUtils::exit(asker, "Hear");
  KaltoNxoUtils::exit(asker, "Hear");
  EXPECT_EQ(Heard(), R"({"code":0};)");
  EXPECT_EQ(Dialogs::open(), nullptr);
}

// A game takes its own buttons away, as after a fall, and not those of the phone.
TEST_F(PhoneTest, ItsFilmsAndQuestionsHearTouchesThatTheGameDoesNot) {
  const auto tap = [](const char* button) {
    const SceneObject* there = World::Find(button);
    ASSERT_TRUE(there) << button;
    const Vec2 at = Canvas::ScreenRect(*there->rect()).center();
    for (const TouchPhase phase : {TouchPhase::Began, TouchPhase::Ended}) {
      Input::Feed(0, phase, at);
      World::RunFrame(0.1f);
    }
  };
  Dialogs::SetAutomatic(std::nullopt);
  int answer = -1, films = 0;
  phone::AdView::PlayFilm(true, [&](bool) { ++films; });
  Dialogs::Show({"", "Well?", {"Yes", "No"}, [&](int button) { answer = button; }});
  UiEvents::SetEnabled(false);
  for (int i = 0; i < 5; ++i) World::RunFrame(0.1f);
  tap("PhoneDialog(Clone)/Canvas/SafeArea/Panel/Agree");
  EXPECT_EQ(answer, 0);
  EXPECT_EQ(films, 0);
  World::RunFrame(0.1f);  // the question is gone
  tap("PhoneAdvertisement(Clone)/Canvas/SafeArea/Close");
  EXPECT_EQ(films, 1);
  UiEvents::SetEnabled(true);
}

TEST_F(PhoneTest, WhatWasPaidForIsDeliveredEvenAfterACrash) {
  AndroidCaller& shop = KaltoNxoPaymentForAndroid;
  World::Create("Shop")->Add<Asker>();
  const auto last = [&] {
    std::string text = Heard();
    EXPECT_TRUE(text.ends_with(';')) << text;
    text.pop_back();
    return Json::parse(text);
  };
  Dialogs::SetAutomatic(1);  // the player refuses
  shop.Call("purchase", "iap_cash_cow", 3, "", "Shop", "Hear");
  EXPECT_EQ(last()["code"], 0);
  Dialogs::SetAutomatic(0);
  shop.Call("purchase", "iap_cash_cow", 3, "", "Shop", "Hear");
  const Json bought = last();
  EXPECT_EQ(bought["code"], 1);
  EXPECT_EQ(bought["uniformProductId"], "iap_cash_cow");

  SwitchOn();
  World::Create("Shop")->Add<Asker>();
  shop.Call("queryMissOrder", "Shop", "Hear");
  const Json lost = last()["data"];
  ASSERT_EQ(lost.size(), 1u);
  EXPECT_EQ(lost[0]["orderId"], bought["orderId"]);
  EXPECT_EQ(lost[0]["priceDisplay"], "$4.99");

  // A damaged file is no reason to lose the order in it.
  const std::string orders = Phone::Folder() + "/orders.json";
  const std::string damaged = *engine::Assets::ReadFile(orders) + "}";
  std::ofstream(orders) << damaged;
  shop.Call("purchase", "iap_cash_cow", 3, "", "Shop", "Hear");
  EXPECT_EQ(last()["code"], 1);
  EXPECT_EQ(engine::Assets::ReadFile(orders + ".unreadable-1"), damaged);
  std::filesystem::remove(orders);
  std::filesystem::create_directory(orders);  // as one without the rights, which root always has
  shop.Call("purchase", "iap_cash_cow", 3, "", "Shop", "Hear");
  EXPECT_EQ(last()["code"], 1);
  EXPECT_TRUE(std::filesystem::exists(orders + ".unreadable-2"));
  std::ofstream(orders) << damaged.substr(0, damaged.size() - 1);

  shop.Call("sendGoods", std::vector<std::string>{lost[0]["orderId"]});
  shop.Call("queryMissOrder", "Shop", "Hear");
  EXPECT_EQ(last()["data"].size(), 0u);
}

TEST_F(PhoneTest, NoLogShowsASecret) {
  const struct {
    const char *text, *shown;
  } cases[] = {
      {R"({"thirdpartyToken" : "a\"b\\","level":1})", R"({"thirdpartyToken" : "***","level":1})"},
      {R"({"extra":"{\"signature\":\"x\\\"y\",\"price\":2}","code":1})",
       R"({"extra":"{\"signature\":\"***\",\"price\":2}","code":1})"},
      {R"({"access_token":12,"receipt":{"appKey":null,"id":3}})",
       R"({"access_token":***,"receipt":{"appKey":***,"id":3}})"},
      {R"({"purchaseData":"cut off)", R"({"purchaseData":"***)"},
      {"no token here", "no token here"},
  };
  for (const auto& c : cases) EXPECT_EQ(WithoutSecrets(c.text), c.shown);

  World::PostMessage(
      "KaltoNxoSDK", "KaltoNxoSDKCallBackResult",
      R"({"resulType":3001,"code":1,"data":{"nickName":"Bo","thirdpartyToken":"hush"}})");
  EXPECT_EQ(Heard(1), "login Success Bo level 0;");
  EXPECT_TRUE(Log::Has(LogLevel::Info, "thirdpartyToken"));
  EXPECT_FALSE(Log::Has(LogLevel::Info, "hush"));
}

}  // namespace
