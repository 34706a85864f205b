#include "game/zoo/InfoViewEnclosure.h"

#include "engine/core/Log.h"

namespace game {

FIELDS(InfoViewEnclosure)

void InfoViewEnclosure::CloseLevelInfo() { NotBuilt("InfoViewEnclosure::CloseLevelInfo"); }

}  // namespace game
