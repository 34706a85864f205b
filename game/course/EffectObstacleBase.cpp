#include "game/course/EffectObstacleBase.h"

namespace game {

FIELDS(EffectObstacleBase)

}  // namespace game
