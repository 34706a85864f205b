#pragma once

namespace game {

// What campaigns call the start, purchases, notices and what players lack.
struct SwrveEventConstants {
  static constexpr const char* EVENT = "event";
  static constexpr const char* ECONOMY_PURCHASE = "economy.purchase";
  static constexpr const char* NOTIFICATION = "notification";
  static constexpr const char* GAME_START = "gamestart";
  static constexpr const char* ENTER = "enter";
  static constexpr const char* EARN_REWARD = "earn_reward";
  static constexpr const char* RUN = "run";
  static constexpr const char* ENERGY = "energy";
  static constexpr const char* UPGRADE_LACK_COIN = "upgrade_lack_coin";
  static constexpr const char* LACK_COIN = "lack_coin";
  static constexpr const char* LACK_BABY = "lack_baby";
  static constexpr const char* LACK_ENERGY = "lack_energy";
  static constexpr const char* GAMEOVER_GO_SUBSCRIPTION = "gameover_go_subscription";
  static constexpr const char* START = "start";
  static constexpr const char* ENERGY_SMALL = "small";
  static constexpr const char* ENERGY_MEDIUM = "medium";
  static constexpr const char* ENERGY_LARGE = "large";
  static constexpr const char* DISPLAY = "display";
  static constexpr const char* CLICK = "click";
};

}  // namespace game
