#pragma once
#include "game/animals/AnimalZoomer.h"

namespace game {

// A plain zoomer.
class AnimalBoar : public AnimalZoomer {
  COMPONENT(AnimalBoar, AnimalZoomer)
};

}  // namespace game
