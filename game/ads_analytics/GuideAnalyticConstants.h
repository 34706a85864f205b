#pragma once

namespace game {

// What analytics call the lessons.
struct GuideAnalyticConstants {
  static constexpr const char* RANDOMIZE_BUTTON_SHOW = "Guide_Randomize_Button_Show";
  static constexpr const char* RANDOMIZE_BUTTON_CLICK = "Guide_Randomize_Button_Click";
  static constexpr const char* DONE_BUTTON_CLICK = "Guide_Done_Button_Click";
  static constexpr const char* TOUCH_RUN = "Guide_Touch_Run";
  static constexpr const char* TOUCH_RELEASE = "Guide_Touch_Release";
  static constexpr const char* FRIST_JUMP = "Guide_Frist_Jump";
  static constexpr const char* RIDE_HORSE_JUMP = "Guide_Ride_Horse_Jump";
  static constexpr const char* SECONDS_JUMP_CATCH_CATTLE = "Guide_Seconds_Jump_Catch_Cattle";
  static constexpr const char* TAME_CATTLE = "Guide_Tame_Cattle";
  static constexpr const char* CATCH_OTHER_ANIMAL = "Guide_Catch_Other_Animal";
  static constexpr const char* BUILD_HABITAT = "Guide_Build_Habitat";
  static constexpr const char* ACCEPT_OPEN_TIPS_PUSH = "Guide_Accept_Open_Tips_Push";
  static constexpr const char* UNACCEPT_OPEN_TIPS_PUSH = "Guide_Unaccept_Open_Tips_Push";
};

}  // namespace game
