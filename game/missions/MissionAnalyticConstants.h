#pragma once

namespace game {

// What analytics call missions.
struct MissionAnalyticConstants {
  static constexpr const char* COMPLETE_MISSION = "COMPLETE_MISSION";
  static constexpr const char* MISSION_BOSS = "MISSION_BOSS";
  static constexpr const char* MISSION_DIFFICULTY = "MISSION_DIFFICULTY_";
  static constexpr const char* SWRVE_MISSION_REFRESH = "Mission.Refresh";
  static constexpr const char* SWRVE_MISSION_COMPLETE = "Mission.Complete";
  static constexpr const char* SWRVE_MISSION_REPLACE = "Mission.Replace";
};

}  // namespace game
