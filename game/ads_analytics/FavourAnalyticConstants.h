#pragma once

namespace game {

// What analytics call a player's preferences.
struct FavourAnalyticConstants {
  static constexpr const char* HABIT_DONT_UPGRADE = "Habit_dont_Upgrade";
};

}  // namespace game
