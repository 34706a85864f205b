#pragma once

namespace game {

// What analytics call the pack whose contents the player chooses.
struct SwrveCustomPackageConstants {
  static constexpr const char* EVENT_CUSTOM_PACKAGE_EVENT = "optionalbundle";
  static constexpr const char* PK_ICON_CLICK = "optional_button_click";
  static constexpr const char* PK_BUNDLE_BUY = "optional_bundle_buy";
  static constexpr const char* PK_MAIN_DISPLAY = "optional_bundle_display";
};

}  // namespace game
