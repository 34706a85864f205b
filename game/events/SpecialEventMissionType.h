#pragma once
#include "engine/core/Names.h"
#include "game/Game.h"

namespace game {

// What the missions of seasonal events count.
NAMED_ENUM(SpecialEventMissionType, Login, Transfer, LuckDraw, CollectCoin, Run, SmashObstacle,
           Revive, Open, Lasso)

}  // namespace game
