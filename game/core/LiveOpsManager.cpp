#include "game/core/LiveOpsManager.h"

namespace game {

FIELDS(LiveOpsManager)

}  // namespace game
