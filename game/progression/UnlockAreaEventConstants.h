#pragma once

namespace game {

// What analytics call areas that were reached, and the videos that show them.
struct UnlockAreaEventConstants {
  static constexpr const char* SWRVE_EVENT_UNLOCK_AREA = "UnlockArea";
};

}  // namespace game
