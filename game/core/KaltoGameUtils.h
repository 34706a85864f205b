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

  // Times: Helper2D.h says which one when.
  static std::string SecondToNomalTime(int seconds);
  static std::string SecondToMinutesAndSeconds(int seconds);
  static std::string GetLeftTimeStr(int timeLeftSeconds);
  static std::string GetDHM(int totalSeconds);
  static std::string ConvertSecondsToHourStr(int totalSeconds);

  static std::string GetFirstUpperStr(const std::string& s);
  static std::string StreamingAssetURLForPath(const std::string& path);
  static void OutDocument(const std::string& fileName, const std::string& msg);

  // A player with a save when this version first starts stays an old user for good.
  static void InitUserStatus();
  static bool IsNewUser();
};

}  // namespace game
