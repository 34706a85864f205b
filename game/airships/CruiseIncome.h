#pragma once
#include "game/Game.h"

namespace game {

// What the visitors of a cruise bring.
struct CruiseIncome {
  int coins = 0;  // for their tickets
  int times = 1;  // that energy and tickets for boosted runs come with them

  void Earn() const;  // and save
};

}  // namespace game
