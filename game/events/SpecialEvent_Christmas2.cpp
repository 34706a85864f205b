#include "game/events/SpecialEvent_Christmas2.h"

#include "game/run/WorldMeta.h"

namespace game {

FIELDS(SpecialEvent_Christmas2, targetWorld)

}  // namespace game
