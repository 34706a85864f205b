#pragma once

namespace game {

// What analytics call the packs for newcomers.
struct NewUserGiftConstants {
  static constexpr const char* SWRVE_NEW_USER_GIFT = "novice.bundle";
  static constexpr const char* NEW_USER_GIFT = "noviceBundle";
  static constexpr const char* NEW_USER_GIFT_BUTTON = "novice_button";
  static constexpr const char* NEW_USER_GIFT_PUSH = "novice_push";
  static constexpr const char* NEW_USER_GIFT_BUY_CLICK = "novice_buy_click";
  static constexpr const char* NEW_USER_GIFT_BUY_SUCCESS = "novice_buy_success";
};

}  // namespace game
