#include "game/core/online/LiveOpsManager.h"

namespace game {

FIELDS(LiveOpsManager)

}  // namespace game
