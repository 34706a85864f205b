#pragma once

namespace game {

// What analytics call the two progressions.
struct SwrveProgressionConstants {
  static constexpr const char* EVENT_PROGRESSION = "progression";
  static constexpr const char* PK_PROGRESS = "new_progression";
  static constexpr const char* PK_PROGRESS_V2 = "new_progression_v2";
};

}  // namespace game
