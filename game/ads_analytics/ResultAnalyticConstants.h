#pragma once

namespace game {

// What analytics call the results of a run.
struct ResultAnalyticConstants {
  static constexpr const char* VISIT_SHOW = "Result_Visit_Show";
  static constexpr const char* VISIT_CLICK = "Result_Visit_Click";
  static constexpr const char* UPDATE_POUND_SHOW = "Result_Update_Pound_Show";
  static constexpr const char* UPDATE_POUND_CLICK = "Result_Update_Pound_Click";
  static constexpr const char* BOSS_MISSION_SHOW = "Result_Boss_Mission_Show";
  static constexpr const char* BOSS_MISSION_CLICK = "Result_Boss_Mission_Click";
  static constexpr const char* USE_GOID_RELIVE = "Result_Use_Gold_Relive";
  static constexpr const char* REPLAY_CLICK = "Result_Replay_Click";
  static constexpr const char* BACK_ZOO = "Result_Back_Zoo";
  static constexpr const char* RELIVE_CANCEL = "Result_Relive_Cancel";
  static constexpr const char* RELIVE_SHOW_UI = "Result_Relive_show";
  static constexpr const char* UPDATE_AIRSHIP_SHOW = "Result_Update_Airship_Show";
  static constexpr const char* UPDATE_AIRSHIP_Click = "Result_Update_Airship_Click";
  static constexpr const char* EVALUATE_SHOW = "Result_Evaluate_Show";
  static constexpr const char* EVALUATE_CLICK = "Result_Evaluate_Click";
  static constexpr const char* USE_ROOSTER_RELIVE = "Result_Use_Rooster_Relive";
};

}  // namespace game
