#include "game/run/StatsManager.h"

namespace game {

FIELDS(StatsManager)

}  // namespace game
