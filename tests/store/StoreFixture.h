#pragma once
#include <filesystem>
#include <string>

#include "engine/app/Device.h"
#include "engine/core/Localisation.h"
#include "engine/scene/World.h"
#include "engine/ui/Text.h"
#include "game/core/KaltoLocalization.h"
#include "game/core/economy/EconomyManager.h"
#include "game/core/save/KaltoPrefs.h"
#include "game/platform/KaltoNxoSDK.h"
#include "game/screens/UIToast.h"
#include "game/store/PaymentManager.h"
#include "phone/Answers.h"
#include "phone/Dialogs.h"
#include "phone/Phone.h"
#include "tests/core/GameFixture.h"

namespace game {

// The game's scene with a shop that answers; what it and the player keep lies in files.
class StoreFixture : public GameFixture {
 protected:
  void SetUp() override {
    Device::SetPlatform(Platform::Android);
    Device::SetNetworkReachable(true);
    before = Device::dataFolder();
    folder = std::filesystem::temp_directory_path() / ("store-test-" + std::to_string(getpid()));
    std::filesystem::remove_all(folder);
    Device::SetDataFolder(folder);
    Start();
  }
  void TearDown() override {
    phone::Phone::Restart();
    SettingsStore::Open("");
    Device::SetDataFolder(before);
    std::filesystem::remove_all(folder);
    World::Reset();
    KaltoLocalization::initLocalization();
    Localisation::SetLanguage("en");
    GameFixture::TearDown();
  }

  virtual void SetPhone() {}  // before the program begins; its profile tells the edition
  // The program begins, and finds the files as they are.
  void Start() {
    Log::SetQuiet(true);
    SettingsStore::Open(folder + "/settings");
    phone::Phone::Restart();
    KaltoPrefs::Restart();
    SetPhone();
    KaltoLocalization::initLocalization();
    Load();
    KaltoNxoSDK::InstantiateSdkPrefab();
    shop = PaymentManager::Instance();
    Pass(0.1f);
  }
  static int Coins() { return static_cast<int>(EconomyManager::Instance()->CurrentMoney()); }

  // What the player reads over the screen.
  static std::string Told() {
    const auto toast = World::FindFirst<UIToast>();
    return toast ? toast->object()->GetInChildren<Text>(true)->text : "";
  }

  std::string before, folder;
  Ref<PaymentManager> shop;
};

}  // namespace game
