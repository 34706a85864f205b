#include "game/run/GyroOffset.h"

namespace game {

FIELDS(GyroOffset)

}  // namespace game
