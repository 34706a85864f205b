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
#include "tests/platform/Services.h"

using namespace game;
using phone::Answers, phone::Dialogs, phone::Phone, phone::Reply;

namespace {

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
