#pragma once

namespace game {

// What analytics call earned coins.
struct GameCoinRewardAnalyticConstants {
  static constexpr const char* KTPLAY_REWARD = "KTPlay Reward";
  static constexpr const char* MAP_PICK = "Map Pick";
  static constexpr const char* ANIMAL_SPAWN = "Animal Spawn";
  static constexpr const char* MISSION_REWARD = "Mission Reward";
  static constexpr const char* OPEN_BUSINESS = "Open Business";
  static constexpr const char* ENDRUNAD_DOUBLECOIN = "EndRun AD DoubleCoin";
  static constexpr const char* INCOME_PICK = "Income_Pick";
};

}  // namespace game
