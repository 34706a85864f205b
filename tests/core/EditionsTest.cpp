#include <gtest/gtest.h>

#include <filesystem>
#include <locale>
#include <nlohmann/json.hpp>

#include "engine/app/Device.h"
#include "engine/app/SettingsStore.h"
#include "engine/core/Assets.h"
#include "engine/core/Clock.h"
#include "engine/core/Localisation.h"
#include "engine/core/Log.h"
#include "engine/scene/World.h"
#include "game/ads_analytics/ABTestManager.h"
#include "game/core/FeatureDifferencesManager.h"
#include "game/core/GamePrefabsLoader.h"
#include "game/core/KaltoGameUtils.h"
#include "game/core/KaltoLocalization.h"
#include "game/core/KaltoNumbersUtils.h"
#include "game/core/online/OnlineParameter.h"
#include "game/core/online/OnlineTimeDataBase.h"
#include "game/core/save/DataManager.h"
#include "game/core/save/KaltoPrefs.h"
#include "game/missions/MissionManager.h"
#include "game/platform/KaltoNxoProductData.h"
#include "game/progression/ABTesting.h"
#include "game/progression/OnlineNpsData.h"
#include "game/progression/npsManager.h"
#include "game/store/PaymentBase.h"
#include "phone/Phone.h"
#include "tests/Afresh.h"

using namespace game;
using phone::Phone;

namespace {

class Editions : public testing::Test {
 protected:
  void SetUp() override {
    StartAfresh();
    SettingsStore::Open("");
    SettingsStore::DeleteAll();
    Localisation::SetLanguage("en");
    Start("global");
  }
  void TearDown() override {
    EXPECT_EQ(Log::Counts(LogLevel::Error), (std::map<std::string, int>()));
    Start("global");  // for the tests that come next
  }
  // The program starts on a phone; what was saved is still there.
  static void Start(const std::string& profile, const std::string& code = "") {
    World::Reset();
    KaltoPrefs::Restart();
    DataManager::DeleteData();
    Phone::Restart();
    Phone::UseProfile(profile);
    if (!code.empty()) Phone::Change().channelCode = code == "none" ? "" : code;
    KaltoGameUtils::InitUserStatus();
    KaltoLocalization::initLocalization();
  }
  static void SetOnline(const char* key, Json value) {
    Phone::Change().onlineParameters[key] = std::move(value);
  }
  template <class T>
  static T* Make() {
    return World::Create("manager")->Add<T>();
  }
};

TEST_F(Editions, NumbersReadTheSameInEveryLanguage) {
  struct Commas : std::numpunct<char> {
    char do_decimal_point() const override { return ','; }
  };
  const std::locale before = std::locale::global(std::locale(std::locale(), new Commas));
  const std::pair<const char*, int> whole[] = {{"1,000", 1000},
                                               {" 42\t", 42},
                                               {"7-", -7},
                                               {"+7", 7},
                                               {"3.0", 3},
                                               {"3.5", 0},
                                               {"", 0},
                                               {"abc", 0},
                                               {"-", 0},
                                               {".", 0},
                                               {",5", 0},
                                               {"1.000,5", 0},
                                               {"2147483647", 2147483647},
                                               {"2147483648", 0},
                                               {"-007", -7}};
  for (const auto& [text, number] : whole)
    EXPECT_EQ(KaltoNumbersUtils::ToInt(text), number) << text;
  const std::pair<const char*, float> fractions[] = {
      {"1.5", 1.5f}, {"1,5", 0}, {"1.5e3", 1500}, {" -0.25 ", -0.25f}, {"inf", 0}, {"1.5x", 0}};
  for (const auto& [text, number] : fractions)
    EXPECT_EQ(KaltoNumbersUtils::ToFloat(text), number) << text;
  EXPECT_EQ(KaltoNumbersUtils::ToUInt("-1"), 0u);
  EXPECT_EQ(KaltoNumbersUtils::ToByte("1,0"), 0);
  EXPECT_TRUE(KaltoNumbersUtils::ToBool(" True "));
  EXPECT_FALSE(KaltoNumbersUtils::ToBool("1"));
  std::locale::global(before);
}

TEST_F(Editions, TimesAndColoursAreTexts) {
  using U = KaltoGameUtils;
  const std::pair<std::string, const char*> texts[] = {
      {U::SecondToNomalTime(-5), "00:00:00"},
      {U::SecondToNomalTime(3725), "01:02:05"},
      {U::SecondToNomalTime(360000), "100:00:00"},
      {U::SecondToMinutesAndSeconds(3725), "62:05"},
      {U::GetLeftTimeStr(86400), "1d"},
      {U::GetLeftTimeStr(86399), "23:59:59"},
      {U::GetDHM(90061), "1d 1h "},
      {U::GetDHM(7201), "2h 1m "},
      {U::GetDHM(86399), "23h 60m "},
      {U::ConvertSecondsToHourStr(4500), "1.25"},
      {U::ConvertSecondsToHourStr(5400), "1.5"},
      {U::ConvertSecondsToHourStr(3630), "1"}};
  for (const auto& [text, expected] : texts) EXPECT_EQ(text, expected);
  EXPECT_EQ(U::HexToColor("FF000080"), (Color{1, 0, 0, 128 / 255.0f}));
  EXPECT_EQ(U::HexToColor("0000ff"), (Color{0, 0, 1, 1}));
}

TEST_F(Editions, TheShopsCodeDecidesTheEdition) {
  using L = KaltoLocalization;
  using Test = bool (*)();
  const std::pair<const char*, Test> tests[] = {
      {"Google", L::IsGoogleChannel},     {"Operators", L::IsOperators},
      {"Unicom", L::IsUnicomChannel},     {"TXWX", L::IsTXWXChannel},
      {"TXWXYXDT", L::IsTXWXYXDTChannel}, {"Wechat", L::IsWechatChannel},
      {"XiaoMi", L::IsXiaoMiChannel},     {"Oppo", L::IsOppoChannel},
      {"TXYYB", L::IsTXYYBChannel},       {"TX", L::IsTXChannel},
      {"VIVO", L::IsVIVOChannel}};
  const std::pair<const char*, std::string> shops[] = {{"GooglePlay", " Google"},
                                                       {"TXWXYXDT", " TXWXYXDT Wechat"},
                                                       {"TXWX", " TXWX Wechat"},
                                                       {"AppStore", ""},
                                                       {"CU", " Operators Unicom"},
                                                       {"TXYYB", " TXYYB TX"},
                                                       {"vivo", " VIVO"},
                                                       {"VIVO", ""},
                                                       {"none", " Oppo"}};
  for (const auto& [code, expected] : shops) {
    Start("global", code);
    std::string answers;
    for (const auto& [name, test] : tests)
      if (test()) answers += std::string(" ") + name;
    EXPECT_EQ(answers, expected) << code;
    EXPECT_EQ(L::GetStringWithKey("UNLOCK"), L::IsChinaChannel() ? "解锁" : "") << code;
  }
  EXPECT_EQ(Localisation::code(), "zh-CN");
  EXPECT_NE(L::GetStringWithKey("WECHAT_DATA_WARING").find("。\n"), std::string::npos)
      << "its lines stay apart";
  EXPECT_EQ(L::GetStringWithKey("nothing"), "");
}

TEST_F(Editions, FeaturesDifferByEdition) {
  KaltoNxoProductData product;
  product.price = 0.99;
  product.priceDisplay = "$0.99";
  for (const bool china : {false, true}) {
    Start(china ? "china" : "global");
    GamePrefabsLoader::LoadAllManagerPrefabs(World::Create("scene")->transform());
    const auto features = FeatureDifferencesManager::Instance();
    EXPECT_EQ(features->IsChina, china);
    EXPECT_FALSE(features->IsIgnoreHat(HatCategory::standard));
    EXPECT_EQ(features->MatchPriceDisplay(product), china ? "0.99元" : "$0.99");
    std::vector<Ref<PaymentBase>> payments = {nullptr};
    for (PaymentBase* p : World::FindAll<PaymentBase>()) payments.push_back(p);
    ASSERT_EQ(payments.size(), 3u);
    EXPECT_EQ(features->GetPayment(payments)->name(), china ? "PaymentChina" : "PaymentGlobal");
  }
}

TEST_F(Editions, FeaturesRunInTheirRegionAndTime) {
  const struct {
    const char *region, *on;  // the languages in which it runs
  } regions[] = {{"", "en zh-CN zh-TW "},
                 {"Global", "en zh-CN zh-TW "},
                 {"China", "zh-CN "},
                 {"china2", "zh-CN zh-TW "},
                 {"no_china", "en zh-TW "},
                 {"no_china2", "en "},
                 {"moon", ""}};
  for (const auto& r : regions) {
    const auto feature = OnlineDataBase::Create(Json{{"open", "ON"}, {"region", r.region}});
    std::string on;
    for (const char* code : {"en", "zh-CN", "zh-TW"}) {
      Localisation::SetLanguage(code);
      if (feature.IsEnable()) on += Localisation::code() + " ";
    }
    EXPECT_EQ(on, r.on) << r.region;
  }
  const std::string window = R"({"open": "ON", "start_time": 2020122010, "end_time": "20201225"})";
  const auto feature = OnlineTimeDataBase::Create(window);
  constexpr int kStart = 1608458400, kEnd = 1608854400;  // 2020-12-20 10:00 and 2020-12-25 00:00
  for (const auto& [now, on] :
       std::map<int, bool>{{kStart - 1, false}, {kStart, true}, {kEnd, true}, {kEnd + 1, false}}) {
    Clock::SetUtc(now);
    EXPECT_EQ(feature.IsEnable(), on) << now;
    EXPECT_EQ(feature.GetRemindSeconds(), kEnd - now);
  }
  EXPECT_FALSE(OnlineTimeDataBase::Create(std::string("{broken")).IsEnable());
}

TEST_F(Editions, AWrongOnlineValueLeavesTheOthers) {
  Make<MissionManager>()->missionCooldown = 600;
  SetOnline("GameConfig", Json::parse(R"({"mission": [{"refresh_time": "soon"}],
                                            "rate": [7, {"first_count": 8}, {"next_count": "x"}]})"));
  EXPECT_EQ(OnlineParameter::GetRefreshMissionTime(), 600);
  EXPECT_EQ(OnlineParameter::GetFirstTimeGameCountToRate(), 8);
  EXPECT_EQ(OnlineParameter::GetNextTimeGameCountToRate(), 25);
  for (const auto& [text, coins] :
       std::map<std::string, int>{{"0", 0}, {"", 500}, {"many", 500}, {"80", 80}}) {
    SetOnline("Share_Reward_Coin", text);
    EXPECT_EQ(OnlineParameter::GetShareRewardCoin(), coins) << text;
  }
}

TEST_F(Editions, ManagersAreMadeInTheirOrder) {
  GamePrefabsLoader::LoadAllManagerPrefabs(nullptr);
  EXPECT_EQ(World::Find("KALTO"), nullptr);

  namespace fs = std::filesystem;
  const std::string assets = Assets::root();
  const fs::path some = Device::dataFolder() + "/assets";
  fs::remove_all(some);
  // With all files: what is read here for the first time, like texts, the next tests use too.
  for (const auto& entry : fs::recursive_directory_iterator(fs::absolute(assets))) {
    const fs::path to = some / fs::relative(entry.path(), assets);
    if (entry.is_directory())
      fs::create_directories(to);
    else
      fs::create_symlink(entry.path(), to);
  }
  fs::remove(some / "Kalto/Prefabs/Manager/China/GiftManager.json");
  Assets::SetRoot(some.string());
  GamePrefabsLoader::LoadAllManagerPrefabs(World::Create("scene")->transform());
  Assets::SetRoot(assets);

  const Transform* root = World::Find("scene/KALTO")->transform();
  EXPECT_EQ(root->childCount(), 42);
  EXPECT_EQ(root->Child(0)->name(), "KaltoSDKManager(Clone)");
  EXPECT_EQ(root->Child(41)->name(), "BadgeManager(Clone)");
  int missing = 0;
  for (const auto& [text, times] : Log::Counts(LogLevel::Warning))
    if (text.starts_with("Prefab not found")) missing += times;
  EXPECT_EQ(missing, 1);
  EXPECT_TRUE(Log::Has(LogLevel::Warning, "Prefab not found: China/GiftManager"));
}

TEST_F(Editions, APlayerStaysInTheGroupOnceDrawn) {
  const struct {
    const char* shares;
    int group;
  } draws[] = {{"0,100", 2}, {"100", 2}, {"0,0", 2}};  // the first one counts for good
  for (const auto& draw : draws) {
    Start("global");
    SetOnline("ABTestData", Json{{"enable", "on"}, {"percentage", draw.shares}});
    auto* groups = Make<ABTestManager>();
    groups->SetABTestGroup();
    EXPECT_EQ(groups->ABGroup().Value(), draw.group) << draw.shares;
  }
  SettingsStore::DeleteAll();
  Start("global");
  SetOnline("ABTestData",
            Json{{"enable", "on"}, {"percentage", "0,none,0"}, {"fun_label", "iap,moon,mission"}});
  auto* groups = Make<ABTestManager>();
  groups->SetABTestGroup();
  EXPECT_TRUE(groups->IsGroup(0));
  EXPECT_TRUE(groups->IsSupportType(ABTestManager::FunLabelType::MISSION));
  EXPECT_FALSE(groups->IsSupportType(ABTestManager::FunLabelType::INTERSTITIAL));
}

TEST_F(Editions, OnlyNewPlayersGetTheNodeProgression) {
  const auto start = [](const char* profile) {
    Start(profile);
    npsManager::onlineNpsData().Init();
    return Make<ABTesting>();
  };
  ABTesting* tests = start("globalNodes");
  EXPECT_TRUE(tests->IsFunctionEnable("nps", "NPS"));
  EXPECT_FALSE(tests->IsFunctionEnable("other", "NPS"));
  EXPECT_FALSE(tests->DisableBoostedRun());
  const std::string group = tests->GetNpsLogicAbTestGroupId();

  tests = start("global");  // the test is over, the player keeps what he has
  EXPECT_EQ(tests->GetNpsLogicAbTestGroupId(), group);
  EXPECT_TRUE(tests->IsFunctionEnable("nps", "NPS"));

  // A player from before the test.
  SettingsStore::DeleteAll();
  start("global");
  CloudInt("money", PersistenceType::Highest).SetValue(5);
  DataManager::SaveToDisk();
  tests = start("globalNodes");
  EXPECT_FALSE(tests->IsFunctionEnable("nps", "NPS"));
  EXPECT_TRUE(tests->DisableBoostedRun());
  EXPECT_FALSE(tests->UnifiedUpgradeCost());
  EXPECT_EQ(tests->GetNpsLogicAbTestGroupId(), "999");
}

}  // namespace
