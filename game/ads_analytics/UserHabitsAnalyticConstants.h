#pragma once

namespace game {

// What analytics call settings and habits.
struct UserHabitsAnalyticConstants {
  static constexpr const char* CHANGE_TO_RELEASE = "UserHabits_Change_To_Release";
  static constexpr const char* CHANGE_TO_FLINCK = "UserHabits_Change_To_Flinck";
  static constexpr const char* SFX_TURN_ON = "UserHabits_SFX_Turn_On";
  static constexpr const char* SFX_TURN_OFF = "UserHabits_SFX_Turn_Off";
  static constexpr const char* MUSIC_TURN_ON = "UserHabits_Music_Turn_On";
  static constexpr const char* MUSIC_TURN_OFF = "UserHabits_Music_Turn_Off";
  static constexpr const char* SHADOWS_TURN_ON = "UserHabits_Shadows_Turn_On";
  static constexpr const char* SHADOWS_TURN_OFF = "UserHabits_Shadows_Turn_Off";
  static constexpr const char* BATTERY_TURN_ON = "UserHabits_Battery_Turn_On";
  static constexpr const char* BATTERY_TURN_OFF = "UserHabits_Battery_Turn_Off";
  static constexpr const char* RESTORE_PURCHASES = "UserHabits_Restore_Purchases";
  static constexpr const char* CHANGE_LANGUAGE = "UserHabits_Change_Language";
  static constexpr const char* CHANGE_TOUCH_SENSIBILITY = "UserHabits_Touch_Sensibility";
  static constexpr const char* PRIVACY_REGULATIONS = "UserHabits_Privacy_regulations";
  static constexpr const char* USUR_UPDATE_TIME = "Habit_Upgrade_Time";
  static constexpr const char* ZOO_TRASFER_IDANIMAL = "zoo_trasfer_IDanimal";
  static constexpr const char* SCHEDULE_UI = "Social_Schedule_Ui";
  static constexpr const char* SCHEDULE_SHAREBTN = "Social_Schedule_ShareBtn";
  static constexpr const char* SCHEDULE_SUCCESS = "Social_Schedule_Success";
};

}  // namespace game
