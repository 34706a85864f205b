#include "game/animals/AnimalSleigh.h"

namespace game {

FIELDS(AnimalSleigh)

}  // namespace game
