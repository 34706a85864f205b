#include "game/zoo/ZooAnimal.h"

namespace game {

FIELDS(ZooAnimal)

}  // namespace game
