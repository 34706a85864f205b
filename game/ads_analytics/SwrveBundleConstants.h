#pragma once

namespace game {

// What analytics call the packs that are recommended to a player.
struct SwrveBundleConstants {
  static constexpr const char* EVENT_SWRVE_BUNDLE = "swrvebundle";
  static constexpr const char* PK_SWRVE_BUNDLE_BUTTON = "swrvebundle_button";
  static constexpr const char* PK_SWRVE_BUNDLE_DISPLAY = "swrvebundle_display";
  static constexpr const char* PK_SWRVE_BUNDLE_BUY = "swrvebundle_buy";
};

}  // namespace game
