#pragma once
#include "engine/core/Names.h"
#include "game/Game.h"

namespace game {

// Why an airship is loaded.
NAMED_ENUM(ZooTransitionReason, None, Breeding, Cruise)

}  // namespace game
