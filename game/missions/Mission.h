#pragma once
#include "engine/core/Names.h"
#include "game/Game.h"

namespace game {

NAMED_ENUM(MissionStatus, active, complete, rewarded)

// One mission of the player.
struct Mission {
  MissionStatus status = MissionStatus::active;
};

}  // namespace game
