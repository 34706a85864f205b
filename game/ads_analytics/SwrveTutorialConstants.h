#pragma once

namespace game {

// What analytics call the lessons.
struct SwrveTutorialConstants {
  static constexpr const char* TUTORIAL_COMPLETION = "tutorial.completion";
  static constexpr const char* STEP = "step";
  static constexpr const char* STEP_SHOW_SELECTION_UI = "step_1_show_character_selection_UI";
  static constexpr const char* STEP_CLICK_TO_CHARACTER_OPT = "click_to_switch_character_opt";
  static constexpr const char* STEP_SHOW_START_RUNING_UI = "step_2_show_start_running_ui";
  static constexpr const char* STEP_CLICK_TO_START_RUNING = "step_3_click_to_start_running";
  static constexpr const char* STEP_RELEASE_TO_JUMP = "step_4_release_to_jump";
  static constexpr const char* STEP_CLICK_TO_CAPTURE_HORSE = "step_5_click_to_capture_horse";
  static constexpr const char* STEP_FAILED_TO_CAPTURE_HORSE_OPT = "failed_to_capture_horse_opt";
  static constexpr const char* STEP_HORSE_RELEASE_TO_JUMP = "step_6_horse_release_to_jump";
  static constexpr const char* STEP_CLICK_TO_CAPTURE_BUFFALO = "step_7_click_to_capture_buffalo";
  static constexpr const char* STEP_FAILED_TO_CAPTURE_BUFFALO = "failed_to_capture_buffalo_opt";
  static constexpr const char* STEP_TAMED_BUFFALO = "step_8_tamed_buffalo";
  static constexpr const char* STEP_FAILED_TO_TAMED_BUFFALO = "failed_to_tame_buffalo_opt";
  static constexpr const char* STEP_DISPLAY_SCREENSHOT_UI = "step_9_display_screenshot_ui";
  static constexpr const char* STEP_CLICK_TO_TAKE_SCREENSHOT = "step_10_click_to_take_screenshot";
  static constexpr const char* STEP_CAPTURE_ZEBRA = "step_11_capture_zebra";
  static constexpr const char* STEP_FAILED_CAPTURE_ZEBRA = "fail_capture_zebra_opt";
  static constexpr const char* STEP_GO_TO_ZOO = "step_12_go_to_zoo";
  static constexpr const char* STEP_BUILD_HABITAT = "step_13_build_habitat";
  static constexpr const char* STEP_OPEN_ZOO_GATES = "step_14_open_zoo_gates";
  static constexpr const char* STEP_WATCH_AD_DOUBLE_COINS = "watch_ad_double_coins_opt";
  static constexpr const char* STEP_UPGRADE_SHIP_LEVEL_2 = "step_15_upgrade_ship_level_2";
};

}  // namespace game
