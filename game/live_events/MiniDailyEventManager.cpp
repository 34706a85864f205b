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

AnimalFollower* MiniDailyEventManager::GetClover() const {
  NotBuilt("MiniDailyEventManager::GetClover");
  return nullptr;
}
float MiniDailyEventManager::GetRateUpPercentage() const {
  NotBuilt("MiniDailyEventManager::GetRateUpPercentage");
  return 1;
}
int MiniDailyEventManager::IsAddPercentage(int coins) {
  NotBuilt("MiniDailyEventManager::IsAddPercentage");
  return coins;
}

void MiniDailyEventManager::SaveTimeFlags(const std::string&) {
  NotBuilt("MiniDailyEventManager::SaveTimeFlags");
}
void MiniDailyEventManager::UpdateTimeFlagsData(bool) {
  NotBuilt("MiniDailyEventManager::UpdateTimeFlagsData");
}
void MiniDailyEventManager::UpdateQuickenTime(int, float, const std::string&, bool) {
  NotBuilt("MiniDailyEventManager::UpdateQuickenTime");
}

}  // namespace game
