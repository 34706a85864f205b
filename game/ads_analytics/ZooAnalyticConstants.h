#pragma once

namespace game {

// What analytics call rides on the zoo's animals.
struct ZooAnalyticConstants {
  static constexpr const char* RIDE_KEY3 = "Zoo_Ride";
  static constexpr const char* RIDE_ALL_KEY2 = "{0}_All";
};

}  // namespace game
