#include "game/run/ParallaxObject.h"

namespace game {

FIELDS(ParallaxObject)

}  // namespace game
