#include "game/animals/AnimalTreeEater.h"

#include "engine/core/Log.h"

namespace game {

FIELDS(AnimalTreeEater)

void AnimalTreeEater::EatShrub(Obstacle*) { NotBuilt("AnimalTreeEater::EatShrub"); }

}  // namespace game
