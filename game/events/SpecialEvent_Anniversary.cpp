#include "game/events/SpecialEvent_Anniversary.h"

namespace game {

FIELDS(SpecialEvent_Anniversary)

}  // namespace game
