#pragma once
#include <string>

#include "game/platform/AndroidCaller.h"
#include "game/platform/KaltoNxoSDK.h"

namespace game {

// Named texts that are kept with the player's account.
struct KaltoNxoiCloud {
  static void saveToCloud(const std::string& SaveName, const std::string& SaveValue) {
    KaltoNxoAccountForAndroid.Call("saveToCloud", SaveName, SaveValue);
  }
  static void loadToCloud(const std::string& name) {  // KaltoNxoSDK's cloud receiver is answered
    KaltoNxoAccountForAndroid.Call("loadToCloud", name, KaltoNxoSDK::SdkObjectName(),
                                   KaltoNxoSDK::SdkMethodName);
  }
  static void DeleteFromCloud(const std::string& fileName) { saveToCloud(fileName, ""); }
};

}  // namespace game
