#pragma once

namespace game {

// What analytics call the start menu of the Chinese editions.
struct ChinaHomeAnalyticConstants {
  static constexpr const char* Help = "Start_up_help";
  static constexpr const char* About = "Start_up_about";
  static constexpr const char* MoreGame = "Start_up_moregame";
  static constexpr const char* Start = "Start_up_start";
  static constexpr const char* QuitGame = "Start_up_end";
};

}  // namespace game
