#include "game/zoo/BreedingManager.h"

namespace game {

FIELDS(BreedingManager, breedingMaxTime)

}  // namespace game
