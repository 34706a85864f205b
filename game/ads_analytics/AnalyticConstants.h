#pragma once

namespace game {

// What analytics call coins spent on progress, and the milestones of a player.
struct AnalyticConstants {
  static constexpr const char* USE_REVIVE = "Use_Revive";
  static constexpr const char* UPGRADE_AIRSHIP = "Upgrade_Airship";
  static constexpr const char* USE_CANNON = "Use_Cannon";
  static constexpr const char* UPGRADE = "Upgrade_";  // and the kind of animal
  static constexpr const char* APPFLYER_CATCH_THE_FIRST_ELEPHANT = "AF_Catch_The_First_Elephant";
  static constexpr const char* APPFLYER_UNLOCK_SAVANNAH_3 = "AF_Unlock_Savannah_3";
  static constexpr const char* APPFLYER_UNLOCK_SAVANNAH_5 = "AF_Unlock_Savannah_5";
  static constexpr const char* APPFLYER_UNLOCK_JURASSIC_ZONE = "AF_Unlock_Jurassic_Zone";
};

}  // namespace game
