#include "game/live_events/DailyEventManager.h"

#include "engine/core/Log.h"

namespace game {

FIELDS(DailyEventManager)

void DailyEventManager::OnZooTransition() { NotBuilt("DailyEventManager::OnZooTransition"); }

}  // namespace game
