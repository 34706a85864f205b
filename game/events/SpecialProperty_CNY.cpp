#include "game/events/SpecialProperty_CNY.h"

namespace game {

FIELDS(SpecialProperty_CNY, _randomRotate)

}  // namespace game
