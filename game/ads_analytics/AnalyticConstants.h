#pragma once

namespace game {

// What analytics call coins spent on progress, and the milestones of a player.
struct AnalyticConstants {
  static constexpr const char* USE_REVIVE = "Use_Revive";
  static constexpr const char* UPGRADE_AIRSHIP = "Upgrade_Airship";
  static constexpr const char* USE_CANNON = "Use_Cannon";
  static constexpr const char* UPGRADE = "Upgrade_";  // and the kind of animal
};

}  // namespace game
