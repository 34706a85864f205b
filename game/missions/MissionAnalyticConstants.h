#pragma once

namespace game {

// What analytics call missions.
struct MissionAnalyticConstants {
  static constexpr const char* MISSION_BOSS = "MISSION_BOSS";
  static constexpr const char* MISSION_DIFFICULTY = "MISSION_DIFFICULTY_";
};

}  // namespace game
