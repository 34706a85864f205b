#include "game/animals/GalvorneTutorialAI.h"

#include "game/animals/Animal.h"

namespace game {

FIELDS(GalvorneTutorialAI)

Vec3 GalvorneTutorialAI::CalculateTargetVector() { return Base::CalculateTargetVector(); }

}  // namespace game
