#pragma once

namespace game {

// What analytics call the milestones that show whether a campaign brought real players.
struct SwrveAppsflyerConstants {
  static constexpr const char* AF_TOTORIAL_COMPLETION = "AF_Tutorial_Completion_Modified";
  static constexpr const char* AF_UNLOCK_SAVANNAH_3 = "AF_Unlock_Savannah_3_Modified";
};

}  // namespace game
