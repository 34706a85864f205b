#pragma once
#include "engine/core/Names.h"
#include "game/Game.h"

namespace game {

NAMED_ENUM(GameState, Game, Zoo, Transitioning, Paused)

}  // namespace game
