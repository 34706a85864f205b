#pragma once
#include <cstdint>
#include <string>

#include "engine/core/Json.h"
#include "engine/scene/Component.h"
#include "game/Game.h"

namespace game {

struct KaltoNxoShareInfo;

// What the game asks of the phone itself. `callbackMethod` is a handler of `obj` that takes a text.
class KaltoNxoUtils {
 public:
  // Values that the publisher can change online.
  static std::string StringParams(const std::string& key, const std::string& defaultValue);
  static bool BoolParams(const std::string& key, bool defaultValue);
  static std::string getConfigParameter(const std::string& key);

  static std::string GetPublishChannelCode();  // of the shop that the game came from
  static std::string getVersionName();
  static std::string getDeviceId();
  static std::string getTalkingDataDeviceId();
  static std::string getUserId() { return ""; }  // only other phones know one
  static std::string getCountryCode();
  static std::string getSIM();
  static std::string getPolicyLink();
  static std::string getTermsLink();
  static bool IsChineseMainland() { return true; }

  // A question of the phone's. Answers "1" for the positive button, "0" for the negative one and
  // "2" for the neutral one; a button without a text is left out.
  static void ShowAlert(const std::string& title, const std::string& message,
                        const std::string& positiveButton, const std::string& negativeButton = "",
                        const std::string& neutralButton = "", const Component* obj = nullptr,
                        const std::string& callbackMethod = "");
  // Asks whether to leave the game. Answers {"code": 1} for yes.
  static void exit(const Component* obj, const std::string& callbackMethod);

  static void ShowMoreGame();
  static bool SwitchMoreGame();
  static bool HasMoreGame() { return SwitchMoreGame(); }
  static void OpenCommunity();
  static void OpenBBS();
  static bool HasCommunity();
  static void openReviewPage(const std::string& url);
  static void openWebPage(const std::string& url, const Json& extra = nullptr);

  // Texts that the phone keeps for the game.
  static void SaveToNativeRuntime(const std::string& key, const Json& valuepairs);
  static std::string GetNativeRuntime(const std::string& key);

  static void Share(const KaltoNxoShareInfo& param);  // KaltoNxoSDK's share receiver is answered
  static int64_t GetTimeStamp(bool inSeconds);        // since 1970 UTC, else in milliseconds
};

}  // namespace game
