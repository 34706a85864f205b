#pragma once
#include "engine/core/Names.h"
#include "game/Game.h"

namespace game {

// What the zoo's info panel can tell of.
NAMED_ENUM(InfoViewType, Enclosure, SpecialEnclosure, BreedingEnclosure, Animal, BabyAnimal, Hats,
           Park, AnimalProperty, Decorations)

}  // namespace game
