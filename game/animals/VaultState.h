#pragma once
#include "game/Game.h"

namespace game {

// preparing: on top of the obstacle.
NAMED_ENUM(VaultState, none, preparing, jumping)

inline constexpr float kCrouch = 0.08f;    // seconds before a leap
inline constexpr float kAmbushForce = 25;  // metres a second, upwards, of a wild one's at the rider
inline constexpr float kDropGravity = 2000;  // ends a leap at once

}  // namespace game
