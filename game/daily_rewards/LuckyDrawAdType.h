#pragma once
#include "engine/core/Names.h"
#include "game/Game.h"

namespace game {

// How a turn of the wheel is paid.
NAMED_ENUM(LuckyDrawAdType, None, ObtainVideo, RetrieveVideo, FreeObtain, TicketObtain)

}  // namespace game
