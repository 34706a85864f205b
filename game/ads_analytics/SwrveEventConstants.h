#pragma once

namespace game {

// What campaigns call the steps of the start.
struct SwrveEventConstants {
  static constexpr const char* GAME_START = "gamestart";
  static constexpr const char* START = "start";
};

}  // namespace game
