#include <gtest/gtest.h>

#include <nlohmann/json.hpp>
#include <thread>

#include "engine/app/Input.h"
#include "game/platform/AntiAddictionManager.h"
#include "game/platform/ChannelLoginManager.h"
#include "game/platform/ChinaStartMenuConroller.h"
#include "game/platform/ChinaUIManager.h"
#include "game/platform/KaltoDialogUI.h"
#include "game/platform/PrivacyPolicyManager.h"
#include "game/platform/anti_addiction/AntiAddictionUI.h"
#include "game/platform/anti_addiction/KaltoNxoImpubicProtect.h"
#include "game/platform/anti_addiction/KaltoNxoImpubicProtectConfig.h"
#include "game/run/GM.h"
#include "game/run/kinds/AnimalManager.h"
#include "game/run/kinds/AnimalMeta.h"
#include "game/run/kinds/AnimalVariantMeta.h"
#include "game/store/PaymentManager.h"
#include "game/zoo/ZooManager.h"
#include "tests/platform/Services.h"

using namespace game;
using phone::Answers, phone::Dialogs, phone::Phone, phone::Reply;

namespace {

class Minors : public Services {
 protected:
  enum Player { kAdult, kMinor, kGuest };
  // The game has started, and its service answers.
  static void StartAtHour(const std::string& shop, int hour) {
    StartAt(shop);
    Clock::SetLocalOffsetMinutes(0);
    Clock::SetUtc(1700006400 + hour * 3600);              // of the 15th of November 2023
    bool isAsked = !KaltoLocalization::IsChinaChannel();  // there is no service elsewhere
    phone::JavaClass::SetListener(
        [&](const std::string& call) { isAsked |= call.find("OrvelInit") != std::string::npos; });
    AntiAddictionManager::Init();
    Device::SetNetworkReachable(true);  // now at the latest
    for (int i = 0; i < 5000 && !isAsked; ++i) {  // servers answer on threads of their own
      World::RunFrame(0);
      std::this_thread::sleep_for(std::chrono::milliseconds(1));
    }
    phone::JavaClass::SetListener(nullptr);
    Pass(0.1f);
  }
  // Somebody of this kind has logged in, and is asked who it is.
  static void LogIn(const std::string& shop, Player player, int hour = 10,
                    const Json& known = Json::object()) {
    StartAtHour(shop, hour);
    Phone::Write("minors.json", known);
    Dialogs::SetAutomatic(player);
    ChannelLoginManager::Instance()->Login(nullptr, false);
    Pass(0.5f);
  }
  static const AntiAddictionUI* Notice() { return World::FindFirst<AntiAddictionUI>(); }
};

TEST_F(Minors, PayWhatTheyMayHoweverTheServiceAnswers) {
  struct Case {
    const char* shop;
    Player player;
    Reply reply;
    double yuan;
    const char* after;      // the answers after a moment
    const char* afterLong;  // and those that come later
  };
  for (const Case& c : {Case{"GooglePlay", kMinor, Reply::Never, 648, "yes;", ""},
                        Case{"OPPO", kAdult, Reply::Now, 648, "yes;", ""},
                        Case{"OPPO", kMinor, Reply::Now, 50, "yes;", ""},
                        Case{"OPPO", kMinor, Reply::Now, 50.01, "no;", ""},
                        Case{"OPPO", kGuest, Reply::Now, 1, "no;", ""},
                        Case{"OPPO", kAdult, Reply::Never, 1, "", ""},
                        Case{"OPPO", kAdult, Reply::Broken, 1, "", ""},
                        Case{"OPPO", kAdult, Reply::Failed, 1, "no;", ""},
                        Case{"OPPO", kMinor, Reply::Later, 6, "", "yes;"},
                        Case{"OPPO", kMinor, Reply::Twice, 6, "yes;", ""}}) {
    SCOPED_TRACE(fmt::format("{} {} {} {}", c.shop, int(c.player), ToString(c.reply), c.yuan));
    LogIn(c.shop, c.player);
    Answers::Set("OrvelVerifyPurchase", c.reply);
    std::string answers;
    AntiAddictionManager::Instance()->VerifyPaymentAmount(
        c.yuan, "CNY",
        [&](bool isAllow, const std::string&) { answers += isAllow ? "yes;" : "no;"; });
    Pass(0.5f);
    EXPECT_EQ(std::exchange(answers, ""), c.after);
    Pass(10);
    EXPECT_EQ(answers, c.afterLong);
  }
}

TEST_F(Minors, AreNotAllowedOnePurchaseByTheAnswerForAnother) {
  LogIn("OPPO", kMinor);
  const auto minors = AntiAddictionManager::Instance();
  std::string answers;
  const auto ask = [&](double yuan) {
    minors->VerifyPaymentAmount(yuan, "CNY", [&answers, yuan](bool isAllow, const std::string&) {
      answers += fmt::format("{}: {};", yuan, isAllow);
    });
  };
  ListenFor({"OrvelVerifyPurchase"});
  Answers::Set("OrvelVerifyPurchase", Reply::Later);
  ask(6);
  Pass(3);
  ask(648);
  Pass(10);
  EXPECT_EQ(answers, "648: false;");
  EXPECT_EQ(Asked(), R"(OrvelVerifyPurchase(600.0, "CNY";OrvelVerifyPurchase(64800.0, "CNY";)");

  answers.clear();
  Answers::Set("OrvelVerifyPurchase", Reply::Now);
  Phone::Write("orders.json", {{"1", {{"productId", "iap_few_coins"}, {"delivered", false}}}});
  ask(50);
  Pass(0.2f);
  minors->ReportProductReceipt("iap_few_coins", ProductTypeEnum::Consumables, 145, "CNY", "1");
  ask(50);  // 6 yuan are on their way
  Pass(0.2f);
  EXPECT_EQ(answers, "50: true;50: false;");
  Phone::Write("orders.json", Json::object());
  Phone::Write("minors.json", {{"100200300", {{"kind", "minor"}}}});
  answers.clear();
  for (int i = 0; i < 5; ++i) {  // 200 yuan a month
    ask(50);
    Pass(0.2f);
    minors->ReportProductReceipt("iap_few_coins", ProductTypeEnum::Consumables, 50, "CNY", "1");
  }
  EXPECT_EQ(answers, "50: true;50: true;50: true;50: true;50: false;");
}

TEST_F(Minors, PlayAtTheirHoursOnly) {
  for (const auto& [player, hour, mayPlay] : {std::tuple(kMinor, 7, false),
                                              {kMinor, 8, true},
                                              {kMinor, 22, false},
                                              {kAdult, 3, true},
                                              {kGuest, 23, true}}) {
    LogIn("OPPO", player, hour);
    const auto minors = AntiAddictionManager::Instance();
    EXPECT_EQ(minors->IsIndentifyUserFinish(), mayPlay) << player << " at " << hour;
    EXPECT_EQ(minors->IsGuestDuration(), player == kGuest);
    const auto dialog = World::FindFirst<KaltoDialogUI>();
    ASSERT_EQ(bool(dialog), !mayPlay);
    if (dialog) {
      EXPECT_EQ(dialog->object()->Find("Card/Message")->Get<Text>()->text,
                Localisation::Term("antiIndulged_fail"));
    }
    EXPECT_EQ(KaltoDialogUI::OnBack(false), !mayPlay);
  }
}

TEST_F(Minors, AreWarnedBeforeTheirHoursEnd) {
  for (const auto& [minute, isWarned] : {std::pair(50, false), {56, true}}) {
    LogIn("OPPO", kMinor, 21);
    Clock::SetUtc(Clock::UtcSeconds() + minute * 60);
    Pass(15);
    ASSERT_EQ(Notice() != nullptr, isWarned) << "21:" << minute;
  }
  EXPECT_EQ(Notice()->object()->Find("Card/Message")->Get<Text>()->text,
            Localisation::Term("PhoneSoonOver"));
}

TEST_F(Minors, GainNoTimeByAClock) {
  const Json played = {
      {"100200300", {{"kind", "minor"}, {"minutes", {{"since", "2023-11-15"}, {"sum", 90}}}}}};
  for (const auto& [hour, mayPlay] : {std::pair(10, false), {10 - 24, false}, {10 + 24, true}}) {
    LogIn("OPPO", kAdult, hour, played);
    EXPECT_EQ(AntiAddictionManager::Instance()->IsIndentifyUserFinish(), mayPlay) << hour;
  }
}

TEST_F(Minors, AreAskedOnceAndNotAtTheNextStartAgain) {
  LogIn("OPPO", kMinor);
  const Json known = Phone::Read("minors.json");
  StartAtHour("OPPO", 10);
  Dialogs::SetAutomatic(kAdult);
  AntiAddictionManager::Instance()->IndentifyUser(nullptr);  // still logged in
  Pass(0.5f);
  EXPECT_TRUE(AntiAddictionManager::Instance()->IsIndentifyUserFinish());
  EXPECT_EQ(Phone::Read("minors.json"), known);
}

TEST_F(Minors, GainNoMoneyByAClockThatIsPutBackForAWhile) {
  constexpr int64_t kNovember = 1700000000, kMonth = 30 * 86400;
  LogIn("OPPO", kMinor, 10,
        {{"100200300", {{"kind", "minor"}, {"yuan", {{"since", "2023-11"}, {"sum", 160}}}}}});
  const auto minors = AntiAddictionManager::Instance();
  for (const int64_t now : {kNovember - kMonth, kNovember}) {
    Clock::SetUtc(now);
    minors->ReportProductReceipt("iap_few_coins", ProductTypeEnum::Consumables, 6, "CNY", "1");
  }
  std::string answers;
  for (const double yuan : {28, 29}) {
    minors->VerifyPaymentAmount(yuan, "CNY", [&](bool isAllow, const std::string&) {
      answers += isAllow ? "yes;" : "no;";
    });
    Pass(0.2f);
  }
  EXPECT_EQ(answers, "yes;no;");
}

TEST_F(Minors, StayInTheGameAndCountedWhenALogoutIsToldTwice) {
  LogIn("OPPO", kMinor);
  Answers::Set("logout", Reply::Twice);
  ChannelLoginManager::Instance()->Logout();
  Pass(1);
  ChannelLoginManager::Instance()->Login(nullptr, false);
  Pass(1);
  const Ref<ZooManager> zoo = ZooManager::Instance();
  ListenFor({"OrvelOffline"});
  Pass(6);
  EXPECT_TRUE(zoo);
  EXPECT_EQ(Asked(), "");
}

TEST_F(Minors, EnterTheGameByAFurtherTapOnceTheServiceIsThere) {
  StartAtHour("OPPO", 10);
  Dialogs::SetAutomatic(kAdult);
  Answers::Set("OrvelInit", Reply::Failed);
  AntiAddictionManager::Init();
  PrivacyPolicyManager::SetHasAgreePrivacyPolicy(true);
  ChinaUIManager::Instance()->AddStartScreen();
  const Ref<ChinaStartMenuConroller> menu = World::FindFirst<ChinaStartMenuConroller>().get();
  const auto tap = [&] {
    menu->StartGame();
    for (int i = 0; i < 20; ++i) {
      Pass(0.1f);
      std::this_thread::sleep_for(std::chrono::milliseconds(1));  // for a server
    }
    return !menu || !menu->object()->activeSelf();
  };
  ListenFor({"showAlert"});
  EXPECT_FALSE(tap());
  EXPECT_NE(Asked().find(Localisation::Term("noNetMessage")), std::string::npos);
  Answers::Set("OrvelInit", Reply::Now);
  tap();
  EXPECT_TRUE(tap());
}

TEST_F(Minors, AreNotToldThatThereIsNoNetworkWhenItHasComeMeanwhile) {
  for (const char* shop : {"OPPO", "TXWX", "TXYYB"}) {
    SCOPED_TRACE(shop);
    Device::SetNetworkReachable(false);
    StartAtHour(shop, 10);
    Dialogs::SetAutomatic(kAdult);
    ListenFor({"showAlert"});
    ChannelLoginManager::Instance()->Login(nullptr, false);
    Pass(1);
    EXPECT_EQ(Asked(), "");
  }
}

TEST_F(Minors, AreToldOfAFailureAndNotSurprisedLater) {
  StartAtHour("OPPO", 10);
  Dialogs::SetAutomatic(kAdult);
  const auto minors = AntiAddictionManager::Instance();
  bool isDone = false;
  Answers::Set("OrvelOnline", Reply::Failed);
  minors->IndentifyUser([&] { isDone = true; });
  Pass(0.5f);
  Answers::Set("OrvelOnline", Reply::Now);
  minors->IndentifyUser(nullptr);
  Pass(0.5f);
  EXPECT_FALSE(isDone);
}

TEST_F(Minors, BuyNothingWhosePriceIsUnknown) {
  LogIn("OPPO", kMinor);
  for (const Reply reply : {Reply::Never, Reply::Now}) {
    Answers::Set("requestProductsData", reply);
    Answers::Set("requestProductsDataById", reply);
    Load();
    Pass(0.5f);
    ListenFor({"purchase"});
    PaymentManager::Instance()->Purchase("iap_few_coins");
    Pass(0.5f);
    EXPECT_EQ(Asked().empty(), reply == Reply::Never);
  }
}

TEST_F(Minors, ReadAfterARunThatTheirTimeIsOverAndNotThatItNearlyIs) {
  LogIn("OPPO", kMinor);
  const auto zoo = ZooManager::Instance();
  for (AnimalVariantMeta* variant :
       AnimalManager::Instance()->GetAnimalMeta(GenusName::zebra)->GetVariants())
    zoo->Debug_AddIndividualAnimal(variant);
  GM::Instance()->SetGameState(GameState::Game);
  const auto send = [](const char* text) {
    World::PostMessage("KaltoNxoAntiAddictionSDK", "KaltoNxoSDKCallBackResult", text);
    Pass(0.1f);
  };
  const auto shown = [] {
    return Notice() ? Notice()->object()->Find("Card/Message")->Get<Text>()->text : "";
  };
  send(R"({"result_type": 8002, "content": "without an action"})");
  send(R"({"result_type": 8002, "event_action": 0, "content": "nearly over"})");
  send(R"({"result_type": 8002, "event_action": 1, "content": "over"})");
  EXPECT_EQ(shown(), "");
  AntiAddictionManager::Instance()->PopupAntiAddictionUI(true);
  EXPECT_EQ(shown(), "over");
  Dialogs::SetAutomatic(1);  // stays in the game
  World::FindFirst<AntiAddictionUI>()->OnBackKey();
  Pass(0.5f);
  EXPECT_EQ(shown(), "over");
}

TEST_F(Minors, CannotGoOnByTheBackKeyWhenTheirTimeIsOver) {
  LogIn("OPPO", kGuest);
  Phone::Write(
      "minors.json",
      {{"100200300", {{"kind", "guest"}, {"guestMinutes", {{"since", ""}, {"sum", 60}}}}}});
  World::PostMessage("KaltoNxoAntiAddictionSDK", "KaltoNxoSDKCallBackResult",
                     R"({"result_type": 8002, "event_action": 1, "content": "over"})");
  Pass(0.1f);
  World::FindFirst<KaltoDialogUI>()->OnCancelClick();  // says again that it is a guest
  Pass(0.5f);
  for (int i = 0; i < 3; ++i) {
    Input::FeedKey("Escape", true);
    Pass(0.1f);
    Input::FeedKey("Escape", false);
    Pass(0.1f);
  }
  const SceneObject* question = World::FindFirst<KaltoDialogUI>()->object();
  EXPECT_EQ(question->Find("Card/Message")->Get<Text>()->text, "over");
  EXPECT_TRUE(question->Find("Card/Two")->activeInHierarchy());  // can still say who it is
}

TEST_F(Minors, AreNotToldToSayWhoTheyAreOnceTheyHave) {
  LogIn("OPPO", kGuest, 23);
  World::PostMessage("KaltoNxoAntiAddictionSDK", "KaltoNxoSDKCallBackResult",
                     R"({"result_type": 8002, "event_action": 1, "content": "Say who you are"})");
  Pass(0.1f);
  Dialogs::SetAutomatic(kMinor);
  World::FindFirst<KaltoDialogUI>()->OnCancelClick();
  Pass(0.5f);
  World::FindFirst<KaltoDialogUI>()->OnConfirmClick();  // has read that it is too late for him
  Pass(0.1f);
  ASSERT_TRUE(Notice());
  EXPECT_EQ(Notice()->object()->Find("Card/Message")->Get<Text>()->text,
            Localisation::Term("antiIndulged_fail"));
}

TEST(MinorProtection, ReadsAnswersHoweverNumbersAreWritten) {
  std::string told;
  KaltoNxoImpubicProtect::IndentifyUser("7", [&](int code, int how, int status, int age) {
    told += fmt::format("{} {} {} {};", code, how, status, age);
  });
  double most = 0;
  KaltoNxoImpubicProtect::QueryImpubicProtectConfig(
      [&](int, const std::string&, const KaltoNxoImpubicProtectConfig& config) {
        most = config.paymentTemplate.amountMaxTotal - config.paymentTemplate.amountMaxPer;
      });
  const auto answer = [](int type, const char* data) {
    KaltoNxoImpubicProtectDelegate::Callback(type, 1, "", {{"data", engine::ParseJson(data)}});
  };
  answer(9001, R"({"type": 2, "level": "1", "age": "15"})");
  answer(9007, R"({"template_payment": {"amountMaxTotal": "200.5"}})");
  EXPECT_EQ(told, "1 2 1 15;");
  EXPECT_EQ(most, 200.5);
}

}  // namespace
