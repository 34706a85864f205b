#pragma once
#include <cstdint>
#include <string>

#include "game/Game.h"

namespace game {

// What the live operations need of others.
struct LiveOpsUtils {
  static std::string MD5(const std::string& source);
  static std::string Md5file(const std::string& file);  // empty when there is no such file
  static int64_t GetTimeStamp(bool inSeconds);          // since 1970 UTC, else in milliseconds
  // The first number in a text, as a text: "5.5" of "- 5.5 %".
  static std::string GetNumberStr(const std::string& text);

  // Of the phone's card; empty without one.
  static std::string GetIsoCountryCode();
  static std::string GetSimOperatorName();
};

}  // namespace game
