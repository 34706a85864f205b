#pragma once

namespace game {

// What analytics call products that were recommended to the player, and the special sale.
struct AiBundleConstants {
  static constexpr const char* EVENT_AI_BUNDLE = "aibundle";
  static constexpr const char* PK_AI_BUNDLE_BUTTON = "aibundle_button";
  static constexpr const char* PK_AI_BUNDLE_PUSH = "aibundle_pushid";
  static constexpr const char* PK_AI_BUNDLE_DISPLAY = "aibundle_display";
  static constexpr const char* PK_AI_BUNDLE_BUY = "aibundle_buy";
  static constexpr const char* PK_AI_SPECIAL_BUNDLE_DISPLAY = "special_aibundle_display";
  static constexpr const char* PK_AI_SPECIAL_BUNDLE_BUY = "special_aibundle_buy";
};

}  // namespace game
