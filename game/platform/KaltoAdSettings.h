#pragma once
#include <string>

#include "engine/core/Fields.h"
#include "game/Game.h"

namespace game {

// The game's account at the advertising service: KaltoAds/KaltoAdSettings below assets/.
struct KaltoAdSettings {
  struct Android {
    std::string AppKey, AdmobAppID;
    bool GooglePlayStore = false, ChineseAndroidStores = false;
    std::string Channel;
  };
  struct IOS {
    std::string AppKey, AdmobAppID;
    bool ChinaRegion = false, GlobalRegion = false;
    std::string AppLovinSdkKey;
  };
  Android androidSettings;
  IOS iOSSettings;
};
RECORD(KaltoAdSettings::Android, AppKey, AdmobAppID, GooglePlayStore, ChineseAndroidStores, Channel)
RECORD(KaltoAdSettings::IOS, AppKey, AdmobAppID, ChinaRegion, GlobalRegion, AppLovinSdkKey)
RECORD(KaltoAdSettings, androidSettings, iOSSettings)

}  // namespace game
