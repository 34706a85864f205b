#pragma once
#include "game/animals/AnimalTrex.h"

namespace game {

// Hunts as a T-rex does.
class AnimalSpider : public AnimalTrex {
  COMPONENT(AnimalSpider, AnimalTrex)
};

}  // namespace game
