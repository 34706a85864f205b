#pragma once
#include "game/animals/AnimalTrex.h"

namespace game {

// Hunts as a T-rex does. Webs hold everybody else.
class AnimalSpider : public AnimalTrex {
  COMPONENT(AnimalSpider, AnimalTrex)
};

}  // namespace game
