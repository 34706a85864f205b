#include "game/animals/AnimalLeaper.h"

#include "engine/core/Log.h"

namespace game {

FIELDS(AnimalLeaper)

void AnimalLeaper::LeapingCollision(Obstacle*) { NotBuilt("AnimalLeaper::LeapingCollision"); }

}  // namespace game
