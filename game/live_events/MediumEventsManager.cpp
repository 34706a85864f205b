#include "game/live_events/MediumEventsManager.h"

#include "engine/core/Log.h"
namespace game {

FIELDS(MediumEventsManager)

void MediumEventsManager::UpdateEventProgress(MediumEventsType, int, bool) {
  NotBuilt("MediumEventsManager::UpdateEventProgress");
}

}  // namespace game
