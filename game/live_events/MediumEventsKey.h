#pragma once

namespace game {

// Messages of the tasks for some days.
struct MediumEventsKey {
  static constexpr const char* REFRESH_HOME_UI = "MediumEventsKey_kREFRESH_HOME_UI";
  static constexpr const char* SHOW_MAIN_UI = "MediumEventsKey_SHOW_MAIN_UI";
  static constexpr const char* HIDE_MAIN_UI = "MediumEventsKey_HIDE_MAIN_UI";
  static constexpr const char* DATA_CHANGE = "MediumEventsKey_DATA_CHANGE";
};

}  // namespace game
