#pragma once
#include <string>
#include <vector>

#include "game/Game.h"

namespace game {

// Reads parameters whose text says which shops they are for.
struct OnlineParameterUtils {
  // None for an empty text.
  static std::vector<std::string> StringToAnyTypeArray(const std::string& text, char separator);

  static bool GetEnableParam(const std::string& key);      // "OPPO_HW", or "all"
  static int GetEnableParamValue(const std::string& key);  // "HW=50_OPPO=30"
  // A shop can have a text of its own, under the key with "_OPPO" behind it.
  static std::string GetParamWithChannel(const std::string& key, const std::string& channel);
};

}  // namespace game
