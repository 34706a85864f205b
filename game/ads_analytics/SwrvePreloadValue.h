#pragma once

namespace game {

// What campaign events say of what happened.
struct SwrvePreloadValue {
  static constexpr const char* DISPLAY = "display";
  static constexpr const char* CLICK = "click";
  static constexpr const char* SUCCESS = "success";
  static constexpr const char* DEFAULT_VALUE = "1";
  static constexpr const char* DEFAULT_LABEL = "default";
  static constexpr const char* FAILED = "failed";
};

}  // namespace game
