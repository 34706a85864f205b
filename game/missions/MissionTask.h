#pragma once
#include "engine/core/Names.h"
#include "game/Game.h"

namespace game {

// What missions count.
NAMED_ENUM(MissionTask, timePassed, distanceTravelled, jumpLanded, animalSmashed, obstacleSmashed,
           trickJumpHit, animalTamed, animalEaten, fireExtinguished, eggsCollected, customSecret)

}  // namespace game
