#include <unistd.h>

#include <filesystem>
#include <nlohmann/json.hpp>

#include "engine/app/Device.h"
#include "engine/core/Assets.h"
#include "engine/core/Base64.h"
#include "engine/draw/Picture.h"
#include "game/core/save/Cloud.h"
#include "game/core/save/PersistentValue.h"
#include "game/platform/KaltoNxoSDK.h"
#include "game/platform/KaltoNxoiCloud.h"
#include "game/platform/LoginGoogleController.h"
#include "game/platform/LoginManager.h"
#include "game/platform/LoginState.h"
#include "game/platform/iCloudManager.h"
#include "game/run/AnimalCaptureCache.h"
#include "game/run/kinds/AnimalManager.h"
#include "game/run/kinds/AnimalVariantMeta.h"
#include "phone/Answers.h"
#include "phone/Dialogs.h"
#include "phone/Phone.h"
#include "tests/core/GameFixture.h"

using namespace game;
using phone::Dialogs;

namespace {

class CloudCopy : public GameFixture {
 protected:
  void SetUp() override {
    GameFixture::SetUp();
    Device::SetPlatform(Platform::Android);
    Device::SetNetworkReachable(true);
    Dialogs::SetAutomatic(std::nullopt);
    KaltoNxoSDK::InstantiateSdkPrefab();
    World::Create("Cloud")->Add<iCloudManager>();
    LoginState::Instance()->mIsCloudDataLoaded = false;
    std::filesystem::remove_all(phone::Phone::Folder() + "/cloud");
  }
  void TearDown() override {
    phone::Phone::Restart();
    Cloud::Provider().Storage = {};
    GameFixture::TearDown();
  }
};

// A new phone meets the progress of the old one.
TEST_F(CloudCopy, ThePlayerIsAskedOnceAndNothingIsLostMeanwhile) {
  const std::string old = Base64Encode(
      R"({"SIs":{"cloudCopyLevel":{"_vs":"8","_md":{"pT":"Highest","dT":"Int","dV":"0",)"
      R"("tS":"635396832000000001"}},"cloudCopyHat":{"_vs":"7","_md":{"pT":"Latest",)"
      R"("dT":"Int","dV":"0","tS":"635396832000000001"}}},"SCs":{}})");
  KaltoNxoiCloud::saveToCloud("GameData.dat", old);
  CloudSaveWrapper& storage = Cloud::Provider().Storage;
  std::vector<std::string> uploads;
  storage.Store.save = [&](const std::string&, const std::string& text) {
    uploads.push_back(text);
  };
  CloudInt level("cloudCopyLevel", 3, PersistenceType::Highest);
  CloudInt hat("cloudCopyHat", PersistenceType::Latest);  // the player has not chosen one here

  phone::Answers::Set("loadToCloud", phone::Reply::Twice);
  storage.Load();
  Pass(6);
  ASSERT_NE(Dialogs::open(), nullptr);
  storage.Save();
  EXPECT_TRUE(uploads.empty());  // or the old phone's progress would be gone from the cloud
  EXPECT_EQ(level.Value(), 3);
  EXPECT_EQ(hat.Value(), 0);
  Dialogs::Answer(0);
  Pass(0.1f);
  EXPECT_EQ(level.Value(), 8);
  EXPECT_EQ(hat.Value(), 7);
  storage.Save();
  EXPECT_EQ(uploads.size(), 1u);

  storage.Load();
  Pass(0.5f);
  EXPECT_EQ(Dialogs::open(), nullptr);
}

// A no holds until the player logs in by himself. Until a yes the cloud keeps what lies there, or
// the other zoo would be gone for good.
TEST_F(CloudCopy, ARefusedZooStaysInTheCloudUntilThePlayerWantsIt) {
  const std::string old =
      Base64Encode(R"({"SIs":{"refusedLevel":{"_vs":"8","_md":{"pT":"Highest","dT":"Int","dV":"0",)"
                   R"("tS":"635396832000000001"}}},"SCs":{}})");
  const std::string account = phone::Phone::profile().userId;
  const std::string cloud = phone::Phone::Folder() + "/cloud/" + account + "/";
  AnimalVariantMeta* zebra = AnimalManager::Instance()->GetAnimalVariant("zebra0");
  CloudInt level("refusedLevel", PersistenceType::Highest);
  CloudSaveWrapper& storage = Cloud::Provider().Storage;
  storage.Store.save = KaltoNxoiCloud::saveToCloud;
  phone::Phone::Write("account.json", {{"userId", account}});
  KaltoNxoiCloud::saveToCloud("GameData.dat", old);
  enum { kNo = 1, kYes = 0 };
  struct {
    bool byButton, isAsked;
    int answer;
  } starts[] = {{false, true, kNo},
                {false, false, 0},
                {true, true, kNo},
                {false, false, 0},
                {true, true, kYes}};
  int played = 0;
  for (const auto& start : starts) {
    SCOPED_TRACE(played);
    storage.LoadCache();
    if (start.byButton) {
      LoginManager::Instance()->Logout(nullptr);
      Pass(0.5f);
      World::Create("Settings")->Add<LoginGoogleController>()->Call("OnLoginClick");
    } else {
      storage.Load();
    }
    Pass(0.5f);
    ASSERT_EQ(Dialogs::open() != nullptr, start.isAsked);
    if (start.isAsked) Dialogs::Answer(start.answer);
    Pass(0.1f);
    if (start.isAsked && start.answer == kYes) break;
    level = ++played;
    storage.Save();
    AnimalCaptureCache::Instance()->SaveImageBytesToICloudAsync(zebra, "photo");
    Pass(0.1f);
    EXPECT_EQ(Assets::ReadFile(cloud + "GameData.dat"), old);
    EXPECT_FALSE(std::filesystem::exists(cloud + "zebra0.jpg"));
  }
  EXPECT_EQ(level.Value(), 8);
  level = 9;
  storage.Save();
  EXPECT_NE(Assets::ReadFile(cloud + "GameData.dat"), old);
}

// A player who logged in to the wrong account changes to the next: he is asked about each one's
// zoo, and until a yes its cloud keeps that.
TEST_F(CloudCopy, EachAccountIsAskedAboutItsOwnZoo) {
  const auto zoo = [](const char* level) {
    return Base64Encode(
        fmt::format(R"({{"SIs":{{"accountLevel":{{"_vs":"{}","_md":{{"pT":"Highest","dT":"Int",)"
                    R"("dV":"0","tS":"635396832000000001"}}}}}},"SCs":{{}}}})",
                    level));
  };
  CloudInt level("accountLevel", PersistenceType::Highest);
  for (const auto& [account, itsZoo] : {std::pair("sister", zoo("4")), {"brother", zoo("8")}}) {
    phone::Phone::Change().userId = account;
    phone::Phone::Write("account.json", {{"userId", account}});
    KaltoNxoiCloud::saveToCloud("GameData.dat", itsZoo);
  }
  CloudSaveWrapper& storage = Cloud::Provider().Storage;
  storage.Store.save = KaltoNxoiCloud::saveToCloud;
  const auto enter = [](const char* account) {
    LoginManager::Instance()->Logout(nullptr);
    Pass(0.5f);
    phone::Phone::Change().userId = account;
    LoginManager::Instance()->Login(nullptr, false);
    Pass(0.5f);
    EXPECT_NE(Dialogs::open(), nullptr) << account;
  };
  enter("brother");
  enter("sister");
  Dialogs::Answer(0);
  Pass(0.1f);
  EXPECT_EQ(level.Value(), 4);
  enter("brother");
  level = 5;
  storage.Save();
  EXPECT_EQ(Assets::ReadFile(phone::Phone::Folder() + "/cloud/brother/GameData.dat"), zoo("8"));
}

// The phone knows of a login some time before the game does.
TEST_F(CloudCopy, AnotherAccountsZooIsReadBeforeAnythingGoesThere) {
  CloudSaveWrapper& storage = Cloud::Provider().Storage;
  storage.Store.save = KaltoNxoiCloud::saveToCloud;
  const std::string cloud = phone::Phone::Folder() + "/cloud/";
  CloudInt played("played", PersistenceType::Highest);
  const auto logIn = [&](const char* account) {
    phone::Phone::Change().userId = account;
    LoginManager::Instance()->Login(nullptr, false);
    for (int i = 0; i < 60; ++i) {
      played = played + 1;
      storage.Save();
      Pass(0.1f);
    }
  };
  phone::Phone::Write("account.json", {{"userId", "sister"}});
  const std::string hers = Base64Encode(R"({"SIs":{},"SCs":{}})");
  KaltoNxoiCloud::saveToCloud("GameData.dat", hers);
  logIn("brother");
  const auto his = Assets::ReadFile(cloud + "brother/GameData.dat");
  EXPECT_TRUE(his);
  LoginManager::Instance()->Logout(nullptr);
  Pass(0.1f);
  phone::Answers::Set("loadToCloud", phone::Reply::Later);  // he is gone again by then
  LoginManager::Instance()->Login(nullptr, false);
  Pass(0.1f);
  LoginManager::Instance()->Logout(nullptr);
  Pass(0.1f);
  phone::Answers::Set("login", phone::Reply::Later);
  logIn("sister");
  EXPECT_TRUE(Assets::ReadFile(cloud + "sister/GameData.dat") == hers);
  Pass(5);
  EXPECT_NE(Dialogs::open(), nullptr);
  Dialogs::Answer(0);
  Pass(0.1f);
  phone::Answers::Set("logout", phone::Reply::Never);
  LoginManager::Instance()->Logout(nullptr);
  logIn("brother");
  EXPECT_TRUE(Assets::ReadFile(cloud + "brother/GameData.dat") == his);
  Pass(5);
  Dialogs::Answer(0);
  Pass(0.1f);
  logIn("sister");  // without a logout
  Pass(5);
  EXPECT_NE(Dialogs::open(), nullptr);
}

// A player who is in again before the phone tells that he was out stays in; so does one whose
// logout has failed.
TEST_F(CloudCopy, ALogoutThatCameToNothingKeepsNothingFromTheCloud) {
  CloudSaveWrapper& storage = Cloud::Provider().Storage;
  storage.Store.save = KaltoNxoiCloud::saveToCloud;
  const std::string file =
      phone::Phone::Folder() + "/cloud/" + phone::Phone::profile().userId + "/GameData.dat";
  CloudInt played("playedOn", PersistenceType::Highest);
  LoginManager::Instance()->Login(nullptr, false);
  Pass(0.5f);
  for (const phone::Reply reply : {phone::Reply::Later, phone::Reply::Failed}) {
    phone::Answers::Set("logout", reply);
    LoginManager::Instance()->Logout(nullptr);
    Pass(0.1f);
    LoginManager::Instance()->Login(nullptr, false);
    Pass(6);
    const auto before = Assets::ReadFile(file);
    played = played + 1;
    storage.Save();
    EXPECT_TRUE(Assets::ReadFile(file) != before);
    EXPECT_TRUE(LoginManager::HasLogined());
  }
}

// The game logs in at its tenth start: what was taken until then went to the cloud of nobody.
TEST_F(CloudCopy, PhotosFromBeforeTheLoginReachTheAccount) {
  const std::vector<uint8_t> grey(256, 90);
  const std::string photo = EncodeJpeg(8, 8, grey.data(), 75);
  AnimalVariantMeta* zebra = AnimalManager::Instance()->GetAnimalVariant("zebra0");
  phone::Phone::Write("account.json", Json::object());
  ASSERT_FALSE(LoginManager::IsLogin());
  ASSERT_TRUE(AnimalCaptureCache::WriteFile(AnimalCaptureCache::GetFileName(zebra), photo));
  AnimalCaptureCache::Instance()->SaveImageBytesToICloudAsync(zebra, photo);
  Pass(0.2f);
  const std::string copy =
      phone::Phone::Folder() + "/cloud/" + phone::Phone::profile().userId + "/zebra0.jpg";
  std::filesystem::remove(copy);
  LoginManager::Instance()->Login(nullptr, false);
  for (int i = 0; i < 2000 && !std::filesystem::exists(copy); ++i) {
    World::RunFrame(0.01f);
    usleep(1000);
  }
  EXPECT_EQ(Assets::ReadFile(copy), Base64Encode(photo));
}

}  // namespace
