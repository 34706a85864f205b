#pragma once

namespace game {

// What analytics call rides on the zoo's animals.
struct ZooAnalyticConstants {
  static constexpr const char* RIDE_KEY = "Zoo_Ride_{0}_{1}";
  static constexpr const char* RIDE_KEY2 = "Zoo_Ride_{0}";
  static constexpr const char* RIDE_KEY3 = "Zoo_Ride";
  static constexpr const char* RIDE_ALL_KEY = "Zoo_Ride_{0}_All";
  static constexpr const char* RIDE_ALL_KEY2 = "{0}_All";
  static constexpr const char* HABIT_DONT_UPGRADE = "Habit_dont_Upgrade";
};

}  // namespace game
