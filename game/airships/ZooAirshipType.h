#pragma once
#include "engine/core/Names.h"
#include "game/Game.h"

namespace game {

// The two zoos: each airship keeps the animals of its own worlds.
NAMED_ENUM(ZooAirshipType, REGULAR, SPACE)

}  // namespace game
