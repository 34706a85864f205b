#pragma once

namespace game {

// What the attribution service calls a player's first steps.
struct AfAnalyticConstants {
  static constexpr const char* DAY_REMAIN_NEXT = "day_remain_next";
  static constexpr const char* DAY_REMAIN_3 = "day_remain_3";
  static constexpr const char* DAY_REMAIN_7 = "day_remain_7";
  static constexpr const char* DAY_REMAIN_30 = "day_remain_30+";
  static constexpr int AD_MAX_COUNT = 5;  // that are counted
};

}  // namespace game
