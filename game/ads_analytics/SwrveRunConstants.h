#pragma once

namespace game {

// What analytics call the count of runs.
struct SwrveRunConstants {
  static constexpr const char* EVENT_RUN = "run";
  static constexpr const char* PK_RUN_ALL = "run_all";
  static constexpr const char* PK_RUN_MAP = "run_map";
  static constexpr const char* PK_ONE_TIME = "one_time";
  static constexpr const char* PK_TOTAL_GAME_COUNT = "cumulative_run";
};

}  // namespace game
