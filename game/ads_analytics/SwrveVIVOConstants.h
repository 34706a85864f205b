#pragma once

namespace game {

// What analytics call the privileges of vivo's players.
struct SwrveVIVOConstants {
  static constexpr const char* HOME_BUTTON_CLICK = "button_click";
  static constexpr const char* START_VIVO_CENTER_CLICK = "start_vivo_center";
  static constexpr const char* RECEIVE_REWARDS_CLICK = "Receive_rewards";
  static constexpr const char* BACK_CLICK = "back";
};

}  // namespace game
