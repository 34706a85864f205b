#include "game/animals/AnimalPredator.h"

namespace game {

FIELDS(AnimalPredator)

}  // namespace game
