#pragma once
#include "engine/core/Names.h"
#include "game/Game.h"

namespace game {

NAMED_ENUM(PlayerState, riding, flying, landing, crashed, waitingForStart, UI)

}  // namespace game
