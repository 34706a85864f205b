#pragma once
#include "engine/core/Names.h"
#include "game/Game.h"

namespace game {

// What kind of run is being played.
NAMED_ENUM(ActiveWorldState, Normal, Special_Boss, Special_Event)

}  // namespace game
