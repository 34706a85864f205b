#pragma once

namespace game {

// What campaigns call the start, purchases, notices and what players lack.
struct SwrveEventConstants {
  static constexpr const char* NOTIFICATION = "notification";
  static constexpr const char* UPGRADE_LACK_COIN = "upgrade_lack_coin";
  static constexpr const char* DISPLAY = "display";
  static constexpr const char* CLICK = "click";
};

}  // namespace game
