#pragma once
#include "engine/core/Names.h"
#include "game/Game.h"

namespace game {

// The worlds in the order in which they open. A world's number is also its place in every list by
// world, in leaderboards and in saved progress.
NAMED_ENUM(Area, None = -1, Tutorial, Savannah, jungle, alpine, outback, arctic, jurassic, olympus,
           insect, greatwall)

// Those that the space airship flies to.
constexpr bool IsSpaceArea(Area area) { return area >= Area::jurassic; }

}  // namespace game
