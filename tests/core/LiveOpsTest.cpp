#include <gtest/gtest.h>
#include <unistd.h>

#include <atomic>
#include <filesystem>
#include <nlohmann/json.hpp>

#include "engine/app/Device.h"
#include "engine/app/SettingsStore.h"
#include "engine/core/Assets.h"
#include "engine/core/Digest.h"
#include "engine/scene/World.h"
#include "engine/ui/Image.h"
#include "game/core/liveops/AnalysisModule.h"
#include "game/core/liveops/DynamicSprite.h"
#include "game/core/liveops/LiveOpsSDK.h"
#include "game/core/liveops/LiveOpsShopData.h"
#include "phone/LiveOpsServer.h"
#include "tests/Afresh.h"
#include "tests/LocalServer.h"

namespace game {
namespace {
namespace fs = std::filesystem;

// The client with a service on this machine that can fail in each way.
class LiveOpsTest : public testing::Test {
 protected:
  enum Way { Good, Silent, ServerError, NoJson, AList, NoCode, NoActivity, DataIsAList };

  void SetUp() override {
    StartAfresh();
    SettingsStore::Open("");
    SettingsStore::DeleteAll();
    Device::SetNetworkReachable(true);
    folder = fs::temp_directory_path() / ("liveops-test-" + std::to_string(getpid()));
    fs::create_directories(folder);
    Device::SetDataFolder(folder);
    Begin("word42");
  }
  void TearDown() override {
    LiveOpsSDK::Instance().SetNormalDelegate(nullptr);
    LiveOpsSDK::Instance().InitWithConfig({});
    World::Reset();
    Device::SetDataFolder(before);
    fs::remove_all(folder);
  }
  // The program starts: what it did not keep is gone.
  void Begin(const std::string& word) {
    LiveOpsInitConfig config;
    config.ReleaseRequestServerURL = server.base + "/api";
    config.SignatureWord = word;
    config.AppKey = "game12";
    config.AppVersion = "1.0";
    config.Country = "GP-EN";
    config.StorePlatform = StorePlatform::GooglePlay;
    LiveOpsSDK::Instance().InitWithConfig(config);
    LiveOpsSDK::Instance().SetNormalDelegate([this](LiveOpsEvent status, const Json& data) {
      answers.push_back(ToString(status) + (data.is_null() ? "" : " " + data.value("id", "")));
    });
  }
  std::vector<std::string> Ask(Way how) {
    way = how;
    answers.clear();
    LiveOpsSDK::Instance().RequestNormalEventData();
    Until([this] { return answers.size() > 1; });
    return answers;
  }
  static void Until(const std::function<bool()>& condition) {
    for (int i = 0; i < 3000 && !condition(); ++i) {
      World::RunFrame(0.01f);
      usleep(1000);
    }
    EXPECT_TRUE(condition());
  }
  std::string Answer(const std::string& request, bool&) {
    const std::string body = LocalServer::BodyOf(request);
    std::string answer;
    switch (way) {
      case Good:
        answer = service.Answer(body);
        break;
      case Silent:
        return "";
      case ServerError:
        return "HTTP/1.1 500 Oh\r\nContent-Length: 0\r\n\r\n";
      case NoJson:
        answer = "<html>";
        break;
      case AList:
        answer = "[1]";
        break;
      case NoCode:
        answer = R"({"data": {"id": "other"}})";
        break;
      case NoActivity:
        answer = R"({"code": 100})";
        break;
      case DataIsAList:
        answer = R"({"code": 0, "data": [1]})";
        break;
    }
    return "HTTP/1.1 200 OK\r\nContent-Length: " + std::to_string(answer.size()) + "\r\n\r\n" +
           answer;
  }

  const std::string before = Device::dataFolder();
  fs::path folder;
  std::vector<std::string> answers;
  std::atomic<Way> way = Good;
  phone::LiveOpsServer service{"game12", "word42", {{"getActiveEvent", {{"id", "sale7"}}}}};
  LocalServer server{std::bind_front(&LiveOpsTest::Answer, this)};
};

using Answers = std::vector<std::string>;

TEST_F(LiveOpsTest, TheLastGoodAnswerStandsInForTheService) {
  const Answers failed{"Waiting", "Failed"}, good{"Waiting", "Successed sale7"};
  EXPECT_EQ(Ask(Silent), failed);  // nothing is known yet
  EXPECT_EQ(Ask(Good), good);
  for (const Way trouble : {Silent, ServerError}) EXPECT_EQ(Ask(trouble), good) << trouble;
  for (const Way nonsense : {NoJson, AList}) EXPECT_EQ(Ask(nonsense), failed) << nonsense;
  EXPECT_EQ(Ask(NoCode), (Answers{"Waiting", "Failed other"}));
  EXPECT_EQ(Ask(DataIsAList), (Answers{"Waiting", "UnknowsError"}));
  EXPECT_EQ(Ask(Silent), good);  // none of these took its place
  Device::SetNetworkReachable(false);
  EXPECT_EQ(Ask(Good), good);
  Device::SetNetworkReachable(true);
  EXPECT_EQ(Ask(NoActivity), (Answers{"Waiting", "NoActivity"}));
  EXPECT_EQ(Ask(Silent), (Answers{"Waiting", "NoActivity"}));  // the sale is over offline too

  Begin("wrong!");
  EXPECT_EQ(Ask(Good), (Answers{"Waiting", "Failed "}));
}

TEST_F(LiveOpsTest, OfSeveralSalesTheOneOfThisHourIsOn) {
  phone::LiveOpsServer shop("game12", "word42",
                            {{"getActiveEvent",
                              {{{"id", "over"}, {"end_time", "{today}00"}},
                               {{"id", "now"}, {"end_time", "{today+1}00"}}}},
                             {"getNextEvent", {{"id", "nextWeek"}, {"end_time", "{today}00"}}},
                             {"getVipEvent", {{"id", "vips"}, {"fromMoney", 4}}}});
  const auto ask = [&](const char* action, double spent) {
    const Json question = {{"action", action},
                           {"gameId", "game12"},
                           {"sign", Md5(std::string("word42game12") + action)},
                           {"data", {{"totalMoney", spent}}}};
    const Json answer = ParseJson(shop.Answer(question.dump()));
    return TextOf(answer.value("data", Json()), "id");
  };
  EXPECT_EQ(ask("getActiveEvent", 0), "now");
  EXPECT_EQ(ask("getNextEvent", 0), "nextWeek");  // the game may stay open until then
  EXPECT_EQ(ask("getVipEvent", 3.99), "");
  EXPECT_EQ(ask("getVipEvent", 4), "vips");
}

TEST_F(LiveOpsTest, AReportIsSentUntilTheServiceHasIt) {
  const auto kept = [] {
    return ParseJson(Assets::ReadFile(AnalysisModule::FileName()).value_or("{}")).size();
  };
  const auto settle = [] {
    for (int i = 0; i < 100; ++i) {
      World::RunFrame(0.01f);
      usleep(1000);
    }
  };
  way = Silent;
  LiveOpsSDK::Instance().LiveOpsIAPClickEvent("sale7", "iap_few_coins");
  settle();
  LiveOpsSDK::Instance().LiveOpsIAPBuyEvent("sale7", "iap_few_coins");
  settle();
  EXPECT_EQ(kept(), 2u);
  Ask(Good);
  settle();
  EXPECT_EQ(service.Reports().size(), 0u);  // they wait for the next start
  Begin("word42");
  Ask(Good);
  Until([&] { return kept() == 0; });
  EXPECT_EQ(service.Reports().size(), 2u);
  LiveOpsSDK::Instance().LiveOpsIAPBuyEvent("sale7", "iap_cash_cow");
  Until([&] { return service.Reports().size() == 3 && kept() == 0; });
}

TEST_F(LiveOpsTest, ReadsAnEvent) {
  const auto event = LiveOpsShopData::Create(ParseJson(R"({"id": 7, "event_type": "vip",
      "start_time": "2021-03-05 08:30:00", "package_list": [5, {"item_series_id": "iap_few_coins",
      "discount": "- 12.5 %", "coin_1": "50 %", "create_timestamp": "1614933000123",
      "item_list": [{"item_key": "coins", "item_count": 3}]}]})"));
  ASSERT_TRUE(event && event->LiveOpsShopPackageDataList.size() == 1);
  EXPECT_EQ(event->EventId, "7");
  EXPECT_EQ(event->eventType, LiveOpsEventType::vip);
  const LiveOpsShopPackageData& package = event->LiveOpsShopPackageDataList[0];
  EXPECT_EQ(package.GameProductId, "iap_few_coins");
  EXPECT_EQ(package.Discount, 12.5f);
  EXPECT_EQ(package.ExtraCurrencyCount, 50);
  EXPECT_EQ(package.CreateTimeStamp, 1614933000123);
  EXPECT_EQ(package.RewardList.at(0).RewardCount, 3);
  EXPECT_FALSE(LiveOpsShopData::Create(Json::array()));
}

// A picture from elsewhere is shown only when it is the one that was announced.
TEST_F(LiveOpsTest, PicturesAreChecked) {
  const std::string picture = Assets::ReadFile("tests/gallery/approved.png").value_or("");
  LocalServer pictures([&](const std::string&, bool&) {
    return "HTTP/1.1 200 OK\r\nContent-Length: " + std::to_string(picture.size()) + "\r\n\r\n" +
           picture;
  });
  const std::string url = pictures.base + "/../../picture.png";
  const auto load = [&](const std::string& md5) {
    Image* image = World::Create("picture", nullptr, true)->Add<Image>();
    DynamicSprite::LoadDynamicSprite(image, url, md5);
    for (int i = 0; i < 300 && !image->sprite; ++i) {
      World::RunFrame(0.01f);
      usleep(1000);
    }
    return image->sprite != nullptr;
  };
  EXPECT_TRUE(load("")) << "nothing was announced";
  EXPECT_FALSE(load(Md5("another")));
  EXPECT_TRUE(load(Md5(picture)));
  Device::SetNetworkReachable(false);
  EXPECT_TRUE(load(Md5(picture))) << "it stays on the phone";
  Device::SetNetworkReachable(true);
}

}  // namespace
}  // namespace game
