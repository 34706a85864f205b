#include <gtest/gtest.h>

#include "engine/app/Device.h"
#include "engine/app/SettingsStore.h"
#include "engine/ui/Button.h"
#include "game/platform/KaltoNxoAds.h"
#include "game/platform/KaltoNxoAdsSDK.h"
#include "phone/Answers.h"
#include "phone/Dialogs.h"
#include "phone/JavaClass.h"
#include "phone/Phone.h"
#include "tests/Afresh.h"

using namespace game;
using phone::Answers, phone::Dialogs, phone::Phone, phone::Reply;

namespace {

class AdsTest : public testing::Test {
 protected:
  void SetUp() override {
    StartAfresh();
    SettingsStore::Open("");
    Device::SetPlatform(Platform::Android);
    Device::SetNetworkReachable(true);
    Phone::Restart();
    const auto hear = [this](const char* kind) {
      return [this, kind](AdEvent event, const std::string& error) {
        told += fmt::format("{} {} '{}';", kind, ToString(event), error);
      };
    };
    KaltoNxoAdsSDK::_rewardVideoDelegate = hear("video");
    KaltoNxoAdsSDK::_interstitialAdDelegate = hear("interstitial");
    KaltoNxoAdsSDK::_nativeAdDelegate = [this](AdEvent event) {
      told += "native " + ToString(event) + ";";
    };
  }
  void TearDown() override {
    phone::JavaClass::SetListener(nullptr);
    KaltoNxoAdsSDK::_rewardVideoDelegate = KaltoNxoAdsSDK::_interstitialAdDelegate = nullptr;
    KaltoNxoAdsSDK::_nativeAdDelegate = nullptr;
    World::Reset();
    Phone::Restart();
  }
  std::string Told(float seconds = 0.5f) {
    for (float t = 0; t < seconds; t += 0.1f) World::RunFrame(0.1f);
    return std::exchange(told, "");
  }
  std::string told;
};

TEST_F(AdsTest, NothingIsShownBeforeTheServiceHasStartedAndItStartsOnce) {
  std::string called;
  phone::JavaClass::SetListener([&](const std::string& call) { called += call + ";"; });
  EXPECT_FALSE(KaltoNxoAds::VideoIsReady());
  KaltoNxoAds::ShowVideo();
  EXPECT_EQ(called, "");
  EXPECT_EQ(Log::Total(LogLevel::Error), 2);

  KaltoNxoAds::InitializeSdk();
  KaltoNxoAds::InitializeSdk();
  EXPECT_EQ(called, "com.kalto.tez.bridge.open.OrvelKaltoTez.initSDK(an object, ***);");
  EXPECT_EQ(Log::Total(LogLevel::Warning), 1);
  EXPECT_EQ(World::FindAll<KaltoNxoAdsSDK>().size(), 1u);
  EXPECT_TRUE(KaltoNxoAds::VideoIsReady());
}

TEST_F(AdsTest, EveryAnswerBecomesItsEvent) {
  KaltoNxoAds::InitializeSdk();
  const struct {
    const char *answer, *told;
    int errors;
  } cases[] = {
      {R"({"resulType":1003,"code":1})", "video AdEventFinish '';", 0},
      {R"({"resulType":"1003","code":"3","error":"none"})", "video AdEventShowFail 'none';", 0},
      {R"({"resulType":1002})", "interstitial AdEventClose '';", 0},
      {R"({"resulType":1002,"code":-1})", "interstitial AdEventShowFail '';", 0},
      {R"({"resulType":1005,"code":4,"error":"x"})", "native AdEventShowSuccess;", 0},
      {R"({"resulType":1003,"code":null})", "", 1},
      {R"({"resulType":1003,"code":"soon"})", "", 1},
      {R"({"code":1})", "", 0},
      {R"([1003])", "", 1},
      {"{", "", 0},
      {"", "", 0},
  };
  for (const auto& c : cases) {
    Log::Clear();
    World::PostMessage("KaltoNxoAdsSDK", "KaltoNxoSDKCallBackResult", c.answer);
    EXPECT_EQ(Told(0.1f), c.told) << c.answer;
    EXPECT_EQ(Log::Total(LogLevel::Error), c.errors) << c.answer;
  }
}

// What a person does, and what the service may do.
TEST_F(AdsTest, AFilmPaysOnlyOnceItHasBeenSeen) {
  KaltoNxoAds::InitializeSdk();
  Dialogs::SetAutomatic(std::nullopt);
  const auto cross = [] { World::FindFirst<Button>()->Click(); };
  KaltoNxoAds::ShowVideo();
  EXPECT_EQ(Told(3), "video AdEventShowSuccess '';");
  cross();
  EXPECT_EQ(Told(), "video AdEventClose '';");
  KaltoNxoAds::ShowVideo();
  EXPECT_EQ(Told(9), "video AdEventShowSuccess '';video AdEventFinish '';");  // without a tap
  KaltoNxoAds::ShowInterstitial("home");
  Told(9);
  KaltoNxoAds::ShowVideo();  // the screen is taken
  EXPECT_EQ(Told(), "video AdEventShowFail '';");
  cross();
  EXPECT_EQ(Told(), "interstitial AdEventClose '';");

  KaltoNxoAds::ShowNativeAd(60, 100, 600, 200);
  KaltoNxoAds::RemoveNativeAd();
  EXPECT_EQ(Told(), "native AdEventShowSuccess;native AdEventClose;");

  Answers::Set("showVideo", Reply::Failed);
  KaltoNxoAds::ShowVideo();
  EXPECT_EQ(Told(), "video AdEventShowFail 'no advertisement';");
  EXPECT_EQ(World::FindFirst<Button>(), nullptr);
  Device::SetNetworkReachable(false);
  EXPECT_FALSE(KaltoNxoAds::VideoIsReady());
  EXPECT_FALSE(KaltoNxoAds::InterstitialIsReady());
}

class Watcher : public Component {
  COMPONENT(Watcher, Component)
 public:
  void OnFocus(bool focused) override { isPlayed = focused; }
  bool isPlayed = true;
};
FIELDS(Watcher)

// Popups wait, and a ride pauses, until nothing of the phone's covers the game.
TEST_F(AdsTest, TheGameIsBackOnceBothTheFilmAndTheQuestionOverItAreGone) {
  KaltoNxoAds::InitializeSdk();
  Dialogs::SetAutomatic(std::nullopt);
  const auto game = World::Create("Game")->Add<Watcher>();
  for (const bool filmEndsFirst : {true, false}) {
    KaltoNxoAds::ShowVideo();
    Told();
    Dialogs::Show({"", "Nothing can be saved", {"Close"}, nullptr});
    filmEndsFirst ? void(Told(9)) : Dialogs::Answer(0);
    EXPECT_FALSE(game->isPlayed) << filmEndsFirst;
    filmEndsFirst ? Dialogs::Answer(0) : void(Told(9));
    EXPECT_TRUE(game->isPlayed) << filmEndsFirst;
  }
}

}  // namespace
