#pragma once
#include "game/Game.h"

namespace game {

// What is kept of the boss challenge.
class SpecialBossLocalData {
 public:
  bool IsPurchased() const;  // its bundle was bought
};

}  // namespace game
