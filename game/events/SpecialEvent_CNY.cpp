#include "game/events/SpecialEvent_CNY.h"

#include "engine/core/Log.h"

namespace game {

FIELDS(SpecialEvent_CNY)

void SpecialEvent_CNY::SpawnCracker() { NotBuilt("SpecialEvent_CNY::SpawnCracker"); }

}  // namespace game
