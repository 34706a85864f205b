#include "game/events/SpecialEvent_Halloween2.h"

namespace game {

FIELDS(SpecialEvent_Halloween2)

}  // namespace game
