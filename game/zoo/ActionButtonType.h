#pragma once
#include "engine/core/Names.h"
#include "game/Game.h"

namespace game {

// The one button below the zoo's info panel.
NAMED_ENUM(ActionButtonType, Play, Ride, Companion, NoEnergy, Exchange, Replace, Equiped)

}  // namespace game
