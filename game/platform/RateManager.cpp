#include "game/platform/RateManager.h"

namespace game {

FIELDS(RateManager)

}  // namespace game
