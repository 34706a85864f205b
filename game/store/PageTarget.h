#pragma once
#include "engine/core/Names.h"
#include "game/Game.h"

namespace game {

// The pages of the shop.
NAMED_ENUM(PageTarget, Coins, Energy, Animals, Sales, AnimalsEnergy, Subscribe, UnlockMap, Badge,
           Gifts)

}  // namespace game
