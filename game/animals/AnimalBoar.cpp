#include "game/animals/AnimalBoar.h"

namespace game {

FIELDS(AnimalBoar)

}  // namespace game
