#include "game/animals/AnimalExtendedThrower.h"

namespace game {

FIELDS(AnimalExtendedThrower)

}  // namespace game
