#pragma once

namespace game {

// What campaigns call the basic events.
struct SwrveBaseEventsConstants {
  static constexpr const char* EVENT_BASE_EVENT = "basicevents";
  static constexpr const char* PK_GAME_LAUNCH = "game_launch";
  static constexpr const char* PK_BUY_COIN = "buy_coin";
  static constexpr const char* PK_FREE_COIN = "free_coin";
  static constexpr const char* PK_SPEND_COIN = "spend_coin";
  static constexpr const char* PK_VIP_COIN = "vip_coin";
  static constexpr const char* PK_TAME_NEW_ANIMALS = "tame_new_animals";
  static constexpr const char* PK_HATCH_TIMES = "hatch_times";
  static constexpr const char* PK_HAT_BUTTON_CLICK = "hat_button_click";
  static constexpr const char* PK_WEAR_HAT = "wear_hat";
  static constexpr const char* PK_FIRST_PAY_DAY = "first_pay_day";
  static constexpr const char* PK_FIRST_PAY_LEVEL = "first_pay_level";
  static constexpr const char* PK_PAY_OR_NOT = "pay_or_not";
  static constexpr const char* PK_COIN_BOX = "coin_box";
};

}  // namespace game
