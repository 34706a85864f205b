#pragma once
#include "game/Game.h"

namespace game {

// Counts of the missions and of the question for a rating that the publisher can change.
struct OnlineGameConfig {
  inline static int refreshMissionTime = 0;  // seconds between two missions
  inline static int rateFirstCount = 0;      // finished runs until the first question
  inline static int rateNextCount = 0;       // and until the next
  inline static bool initialised = false;

  static void InitConfig();    // what the game was built with
  static void UpdateConfig();  // and over it what stands online now
};

}  // namespace game
