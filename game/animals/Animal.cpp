#include "game/animals/Animal.h"

namespace game {

FIELDS(Animal)

}  // namespace game
