#pragma once

namespace game {

// What analytics call runs.
struct RunAnalyticConstants {
  static constexpr const char* START_RUN = "START_RUN";
  static constexpr const char* RUN_DISTENCE = "Run_Distence";
  static constexpr const char* START_WINTER_FESTIVAL = "WinterFestival";
};

}  // namespace game
