#include "game/events/ChanceToEnable.h"

#include "engine/core/Log.h"

namespace game {

FIELDS(ChanceToEnable)

void ChanceToEnable::Trigger() { NotBuilt("ChanceToEnable::Trigger"); }

}  // namespace game
