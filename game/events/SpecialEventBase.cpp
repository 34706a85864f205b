#include "game/events/SpecialEventBase.h"

namespace game {

FIELDS(SpecialEventBase, eventType, flagReplacement)

}  // namespace game
