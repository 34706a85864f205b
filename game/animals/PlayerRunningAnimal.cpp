#include "game/animals/PlayerRunningAnimal.h"

namespace game {

FIELDS(PlayerRunningAnimal)

}  // namespace game
