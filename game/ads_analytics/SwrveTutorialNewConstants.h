#pragma once

namespace game {

// What analytics call the lessons of the node progression.
struct SwrveTutorialNewConstants {
  static constexpr const char* TUTORIAL_COMPLETION = "new.tutorial.completion";
  static constexpr const char* STEP = "new_step";
  static constexpr const char* STEP_SHOW_SELECTION_UI = "new_step_1_show_character_selection_UI";
  static constexpr const char* STEP_CLICK_TO_CHARACTER_OPT = "new_click_to_switch_character_opt";
  static constexpr const char* STEP_SHOW_START_RUNING_UI = "new_step_2_show_start_running_ui";
  static constexpr const char* STEP_CLICK_TO_START_RUNING = "new_step_3_click_to_start_running";
  static constexpr const char* STEP_RELEASE_TO_JUMP = "new_step_4_release_to_jump";
  static constexpr const char* STEP_CLICK_TO_CAPTURE_HORSE = "new_step_5_click_to_capture_horse";
  static constexpr const char* STEP_HORSE_RELEASE_TO_JUMP = "new_step_6_horse_release_to_jump";
  static constexpr const char* STEP_CLICK_TO_CAPTURE_BUFFALO =
      "new_step_7_click_to_capture_buffalo";
  static constexpr const char* STEP_TAMED_BUFFALO = "new_step_8_tamed_buffalo";
  static constexpr const char* STEP_DISPLAY_SCREENSHOT_UI = "new_step_9_display_screenshot_ui";
  static constexpr const char* STEP_CLICK_TO_TAKE_SCREENSHOT =
      "new_step_10_click_to_take_screenshot";
  static constexpr const char* STEP_CAPTURE_ZEBRA = "new_step_12_capture_zebra";
  static constexpr const char* STEP_FAILED_CAPTURE_ZEBRA = "new_fail_capture_zebra_opt";
  static constexpr const char* STEP_GO_TO_ZOO = "new_step_13_go_to_zoo";
  static constexpr const char* STEP_BUILD_HABITAT = "new_step_14_build_habitat";
  static constexpr const char* STEP_OPEN_ZOO_CLICK = "new_step_15_click_open";
  static constexpr const char* STEP_OPEN_ZOO_GATES = "new_step_16_open_zoo_gates";
  static constexpr const char* STEP_WATCH_AD_DOUBLE_COINS = "new_watch_ad_double_coins_opt";
  static constexpr const char* STEP_UPGRADE_SHIP_LEVEL_2 = "new_step_17_upgrade_ship_level_2";
};

}  // namespace game
