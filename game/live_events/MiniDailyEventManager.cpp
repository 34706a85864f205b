#include "game/live_events/MiniDailyEventManager.h"

#include "engine/core/Log.h"

namespace game {

FIELDS(MiniDailyEventManager)

SceneObject* MiniDailyEventManager::GetReplacementLevelObject(SceneObject* original) {
  NotBuilt("MiniDailyEventManager::GetReplacementLevelObject");
  return original;
}
void MiniDailyEventManager::CreatePools() { NotBuilt("MiniDailyEventManager::CreatePools"); }
void MiniDailyEventManager::DestroyPools(bool) { NotBuilt("MiniDailyEventManager::DestroyPools"); }

void MiniDailyEventManager::OnGameBegin() { NotBuilt("MiniDailyEventManager::OnGameBegin"); }

}  // namespace game
