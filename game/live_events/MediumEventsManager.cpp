#include "game/live_events/MediumEventsManager.h"

#include "engine/core/Log.h"
namespace game {

FIELDS(MediumEventsManager)

void MediumEventsManager::UpdateEventProgress(MediumEventsType, int, bool) {
  NotBuilt("MediumEventsManager::UpdateEventProgress");
}

bool MediumEventsManager::IsCanPush(bool) {
  engine::NotBuilt("MediumEventsManager::IsCanPush");
  return {};
}
Routine MediumEventsManager::OnZooTransitionPush() {
  engine::NotBuilt("MediumEventsManager::OnZooTransitionPush");
  co_return;
}

}  // namespace game
