#include "game/run/Player.h"

#include "game/zoo/BabyAnimal.h"

namespace game {

FIELDS(Player)

}  // namespace game
