#pragma once
#include "engine/app/Device.h"
#include "engine/core/Localisation.h"
#include "game/core/KaltoLocalization.h"
#include "game/core/save/KaltoPrefs.h"
#include "phone/Answers.h"
#include "phone/Dialogs.h"
#include "phone/JavaClass.h"
#include "phone/Phone.h"
#include "tests/core/GameFixture.h"

namespace game {

// What the services are asked for, by the names of their methods.
class Services : public GameFixture {
 protected:
  void SetUp() override {
    Log::SetQuiet(true);
    Device::SetPlatform(Platform::Android);
    Device::SetNetworkReachable(true);
    phone::Phone::Restart();
    KaltoPrefs::Restart();
    SettingsStore::Open("");
    SettingsStore::DeleteAll();
    phone::Phone::Write("account.json", Json::object());
    phone::Phone::Write("privacy.json", Json::object());
  }
  void TearDown() override {
    phone::JavaClass::SetListener(nullptr);
    World::Reset();
    phone::Phone::Restart();
    KaltoLocalization::initLocalization();
    Localisation::SetLanguage("en");
    GameFixture::TearDown();
  }
  // Starts on the phone of such a shop.
  static void StartAt(const std::string& shop) {
    phone::Phone::Restart();
    phone::Phone::UseProfile(shop == "GooglePlay" ? "global" : "china");
    phone::Phone::Change().channelCode = shop;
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

}  // namespace game
