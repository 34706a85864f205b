#pragma once
#include "engine/core/Names.h"
#include "game/Game.h"

namespace game {

// What stands in the way, as missions and species tell it apart.
NAMED_ENUM(ObstacleType, AnyObstacle, Rock, Tree, Shrub, Toilet)

}  // namespace game
