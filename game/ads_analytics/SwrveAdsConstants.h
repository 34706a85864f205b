#pragma once

namespace game {

// What campaigns call videos and other advertisements.
struct SwrveAdsConstants {
  static constexpr const char* REVIVE = "revive";
  static constexpr const char* DOUBLE_GATE = "double_gate";
  static constexpr const char* DOUBLE_ROUND_COIN = "double_round_coin";
  static constexpr const char* CHANGE_MISSION = "change_mission";
  static constexpr const char* NEW_MISSION = "new_mission";
  static constexpr const char* DOUBLE_LANTERN = "double_lantern";
  static constexpr const char* TRIPLE_COIN = "triple_coin";
  static constexpr const char* TREPLE_GATE = "treple_gate";
  static constexpr const char* HATCH = "hatch";
  static constexpr const char* DISPLAY = "display";
  static constexpr const char* CLICK = "click";
  static constexpr const char* SUCCESS = "success";
};

}  // namespace game
