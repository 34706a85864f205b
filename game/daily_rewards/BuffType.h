#pragma once
#include "engine/core/Names.h"
#include "game/Game.h"

namespace game {

// What the wheel of prizes may give for a while.
NAMED_ENUM(BuffType, Reward, CollectGoldTimes, StartFrom, TamingTime, FreeResurrection,
           RareAnimalProbability, Coin, Ticket)

}  // namespace game
