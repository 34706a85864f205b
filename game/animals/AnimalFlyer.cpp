#include "game/animals/AnimalFlyer.h"

namespace game {

FIELDS(AnimalFlyer)

}  // namespace game
