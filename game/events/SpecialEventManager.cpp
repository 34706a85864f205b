#include "game/events/SpecialEventManager.h"

namespace game {

FIELDS(SpecialEventManager)

}  // namespace game
