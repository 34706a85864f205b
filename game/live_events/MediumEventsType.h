#pragma once
#include "engine/core/Names.h"
#include "game/Game.h"

namespace game {

// What an event of a few days counts.
NAMED_ENUM(MediumEventsType, None, Coin, Ride, Run, Iap)

}  // namespace game
