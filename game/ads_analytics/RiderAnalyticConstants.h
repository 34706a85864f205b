#pragma once

namespace game {

// Events that the run sends to be counted.
struct RunAnalyticConstants {
  static constexpr const char* START_RUN = "START_RUN";
  static constexpr const char* START_WINTER_FESTIVAL = "WinterFestival";
};

struct UserHabitsAnalyticConstants {
  static constexpr const char* CHANGE_TO_RELEASE = "UserHabits_Change_To_Release";
  static constexpr const char* CHANGE_TO_FLINCK = "UserHabits_Change_To_Flinck";
  static constexpr const char* CHANGE_TOUCH_SENSIBILITY = "UserHabits_Touch_Sensibility";
};

// Steps of the tutorial at which players fail. With the node progression each goes out once more,
// under the new names.
struct SwrveTutorialConstants {
  static constexpr const char* TUTORIAL_COMPLETION = "tutorial.completion";
  static constexpr const char* STEP = "step";
  static constexpr const char* STEP_FAILED_TO_CAPTURE_HORSE_OPT = "failed_to_capture_horse_opt";
  static constexpr const char* STEP_FAILED_TO_CAPTURE_BUFFALO = "failed_to_capture_buffalo_opt";
  static constexpr const char* STEP_FAILED_TO_TAMED_BUFFALO = "failed_to_tame_buffalo_opt";
};
struct SwrveTutorialNewConstants {
  static constexpr const char* TUTORIAL_COMPLETION = "new.tutorial.completion";
  static constexpr const char* TUTORIAL_NORMAL_COMPLETION = "new_tutorial_completion";
  static constexpr const char* STEP = "new_step";
  static constexpr const char* STEP_PREFIX = "new_";  // of the same steps
};

}  // namespace game
