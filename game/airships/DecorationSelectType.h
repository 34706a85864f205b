#pragma once
#include "engine/core/Names.h"
#include "game/Game.h"

namespace game {

// How a place on the airship shows its decoration. Those with noSelect are never offered, and those
// with noCirculation only when they are tapped.
NAMED_ENUM(DecorationSelectType, none, noSelect, left, right, noCirculation)

}  // namespace game
