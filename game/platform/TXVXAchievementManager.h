#pragma once
#include "game/Game.h"

namespace game {

// Achievements of one Chinese shop.
struct TXVXAchievementManager {
  static inline bool isOpenAchievementHome = false;  // the zoo shows the way to them
};

}  // namespace game
