#include "game/events/SpecialEvent_Halloween.h"

namespace game {

FIELDS(SpecialEvent_Halloween)

}  // namespace game
