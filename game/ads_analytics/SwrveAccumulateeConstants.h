#pragma once

namespace game {

// What analytics call the events that run for some days.
struct SwrveAccumulateeConstants {
  static constexpr const char* PK_ACCUMULATE_HOME_BUTTON = "accumulate_event_button";
  static constexpr const char* PK_ACCUMULATE_GO_BUTTON = "accumulate_event_go";
  static constexpr const char* PK_ACCUMULATE_GET_BUTTON = "accumulate_event_complete";
  static constexpr const char* PK_ACCUMULATE_MAIN_DISPLAY = "accumulate_event_display";
};

}  // namespace game
