#include "game/events/SpecialEvent_Christmas2.h"

namespace game {

FIELDS(SpecialEvent_Christmas2)

}  // namespace game
