#include "game/animals/AnimalCentipede.h"

#include "engine/core/Random.h"

namespace game {

FIELDS(AnimalCentipede)

int AnimalCentipede::SmashedSpin() const { return Random::Range(60, 160); }

}  // namespace game
