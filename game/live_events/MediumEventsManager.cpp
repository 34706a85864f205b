#include "game/live_events/MediumEventsManager.h"

namespace game {

FIELDS(MediumEventsManager)

}  // namespace game
