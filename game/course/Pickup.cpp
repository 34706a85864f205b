#include "game/course/Pickup.h"

#include "engine/core/Log.h"

namespace game {

FIELDS(Pickup)

void Pickup::Collect() { NotBuilt("Pickup::Collect"); }

}  // namespace game
