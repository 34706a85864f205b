/*
 * Names the rarity grades that a variant's row can carry.
 */
#pragma once
#include "engine/core/Names.h"
#include "game/Game.h"

namespace game {

NAMED_ENUM(AnimalVariantRarity, COMMON, UNCOMMON, RARE, MYTHIC, LEGENDARY, SPECIAL, EPIC)

}  // namespace game
