#pragma once
#include "engine/core/Names.h"
#include "game/Game.h"

namespace game {

// What the publisher can tune about videos. The names are those of the online blocks.
NAMED_ENUM(AdvertLogicType, Unknown, open_business, revive, double_presents, double_coins, new_user,
           video_inter_interval, breeding)

}  // namespace game
