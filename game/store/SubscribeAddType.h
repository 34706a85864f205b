#pragma once
#include "engine/core/Names.h"
#include "game/Game.h"

namespace game {

// Whether a subscription's benefit takes the place of what the player had, or comes on top.
NAMED_ENUM(SubscribeAddType, Replace, Combine)

}  // namespace game
