#pragma once
#include <functional>
#include <string>

#include "engine/core/Math.h"
#include "game/Game.h"

namespace game {

struct KaltoNxoProductData;

// Times, prices and colours for the screens, and whether the player is new.
class KaltoGameUtils {
 public:
  enum class UserStatus { undefined, newuser, olduser };

  // Nothing happens when one of them is missing.
  static void SetButtonOnClickListener(Transform* button, std::function<void()> action);
  static void SetButtonOnClickListener(SceneObject* button, std::function<void()> action);

  static Color HexToColor(const std::string& hex);  // "RRGGBB" or "RRGGBBAA"
  static std::string GetPriceDisplay(const KaltoNxoProductData* product);

  // Times; what has run out counts as 0.
  static std::string SecondToNomalTime(int seconds);             // "01:02:05"
  static std::string SecondToMinutesAndSeconds(int seconds);     // "62:05"
  static std::string GetLeftTimeStr(int timeLeftSeconds);        // days, or hours to seconds
  static std::string GetDHM(int totalSeconds);                   // the two greatest units: "1d 2h "
  static std::string ConvertSecondsToHourStr(int totalSeconds);  // "1.25"

  static std::string GetFirstUpperStr(const std::string& s);
  static std::string StreamingAssetURLForPath(const std::string& path);
  static void OutDocument(const std::string& fileName, const std::string& msg);

  // A player with a save when this version first starts stays an old user for good.
  static void InitUserStatus();
  static bool IsNewUser();
};

}  // namespace game
