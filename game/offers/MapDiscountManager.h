#pragma once
#include "game/core/Singleton.h"

namespace game {

// Sells worlds for less, for a while.
class MapDiscountManager : public Singleton<MapDiscountManager> {
  COMPONENT(MapDiscountManager, Singleton<MapDiscountManager>)
};

}  // namespace game
