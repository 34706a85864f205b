#pragma once
#include "game/Game.h"

namespace game {

// preparing: on top of the obstacle.
NAMED_ENUM(VaultState, none, preparing, jumping)

}  // namespace game
