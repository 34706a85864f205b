#pragma once
#include "game/animals/AnimalPredator.h"

namespace game {

// Too long to spin fast when it is smashed.
class AnimalCentipede : public AnimalPredator {
  COMPONENT(AnimalCentipede, AnimalPredator)
 protected:
  int SmashedSpin() const override;
};

}  // namespace game
