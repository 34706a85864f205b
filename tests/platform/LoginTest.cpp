#include <gtest/gtest.h>

#include "engine/app/Device.h"
#include "engine/core/Localisation.h"
#include "game/core/KaltoLocalization.h"
#include "game/core/save/KaltoPrefs.h"
#include "game/platform/ChannelLoginManager.h"
#include "game/platform/KaltoDelegateManager.h"
#include "game/platform/KaltoNxoSDK.h"
#include "game/platform/LoginManager.h"
#include "phone/Answers.h"
#include "phone/Dialogs.h"
#include "phone/JavaClass.h"
#include "phone/Phone.h"
#include "tests/core/GameFixture.h"

using namespace game;
using phone::Answers, phone::Dialogs, phone::Phone, phone::Reply;

namespace {

// What the services are asked for, by the names of their methods.
class Services : public GameFixture {
 protected:
  void SetUp() override {
    Log::SetQuiet(true);
    Device::SetPlatform(Platform::Android);
    Device::SetNetworkReachable(true);
    Phone::Restart();
    SettingsStore::Open("");
    SettingsStore::DeleteAll();
    Phone::Write("account.json", Json::object());
    Phone::Write("privacy.json", Json::object());
  }
  void TearDown() override {
    phone::JavaClass::SetListener(nullptr);
    GameFixture::TearDown();
    Phone::Restart();
    KaltoLocalization::initLocalization();
    Localisation::SetLanguage("en");
  }
  // Starts on the phone of such a shop.
  static void StartAt(const std::string& shop) {
    Phone::Restart();
    Phone::UseProfile(shop == "GooglePlay" ? "global" : "china");
    Phone::Change().channelCode = shop;
    KaltoLocalization::initLocalization();
    Load();
  }
  // Listens for some methods: "login(0, "3")" and so on.
  void ListenFor(const std::vector<std::string>& methods) {
    asked.clear();
    phone::JavaClass::SetListener([this, methods](const std::string& call) {
      for (const std::string& method : methods)
        if (const size_t at = call.find("." + method + "("); at != std::string::npos)
          asked +=
              method +
              call.substr(at + method.size() + 1, call.find(", \"Kalto") - at - method.size() - 1) +
              ";";
    });
  }
  std::string Asked() { return std::exchange(asked, ""); }
  std::string asked;
};

TEST_F(Services, StartOnlyOnceThePlayerHasAnswered) {
  World::Reset();
  const std::vector<std::string> start{"setTagForUnderAgeOfConsent", "setUserConsent", "initSDK"};
  Phone::UseProfile("global");
  KaltoLocalization::initLocalization();
  Dialogs::SetAutomatic(std::nullopt);
  ListenFor(start);
  KaltoDelegateManager::Init();
  Pass(60);
  EXPECT_EQ(Asked(), "");
  EXPECT_FALSE(KaltoDelegateManager::IsInitializeSuccess());
  Dialogs::Answer(2);  // a child
  Pass(0.1f);
  EXPECT_EQ(Asked(),
            "setTagForUnderAgeOfConsent(true);setUserConsent(false);"
            "setTagForUnderAgeOfConsent(true);setUserConsent(false);initSDK(an object, ***);");
  EXPECT_TRUE(KaltoDelegateManager::IsInitializeSuccess());
  KaltoDelegateManager::Init();
  EXPECT_EQ(Asked(), "");

  World::Reset();
  Phone::UseProfile("china");
  KaltoLocalization::initLocalization();
  KaltoDelegateManager::Init();
  EXPECT_EQ(Asked(), "initSDK(an object, ***);");
  EXPECT_EQ(Dialogs::open(), nullptr);
}

TEST_F(Services, ThePlayerIsLoggedInAfterTheFirstTimeOrTheTenthStart) {
  std::string results;
  const auto login = [&](bool byItself) {
    LoginManager::Instance()->Login([&](int code) { results += std::to_string(code); }, byItself);
    Pass(0.2f);
    return std::exchange(results, "");
  };
  for (int start = 1; start <= 10; ++start) {
    StartAt("GooglePlay");
    ListenFor({"login", "loadToCloud"});
    EXPECT_EQ(login(true), start == 10 ? "1" : "0") << start;
    EXPECT_EQ(Asked(), start == 10 ? R"(login(0, ***;loadToCloud("GameData.dat";)" : "") << start;
  }
  EXPECT_EQ(login(false), "1");
  EXPECT_EQ(Asked(), "login(0, ***;");  // the cloud was asked already
  StartAt("GooglePlay");
  EXPECT_EQ(login(true), "1");

  Answers::Set("login", Reply::Failed);
  EXPECT_EQ(login(false), "4");
  Device::SetPlatform(Platform::Other);
  Asked();
  EXPECT_EQ(login(false), "1");
  EXPECT_EQ(Asked(), "");
  Device::SetPlatform(Platform::Android);
}

}  // namespace
