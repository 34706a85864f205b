#include "game/daily_rewards/DailyGiftManager.h"

#include "engine/core/Log.h"

namespace game {

FIELDS(DailyGiftManager)

bool DailyGiftManager::IsCanPush() {
  engine::NotBuilt("DailyGiftManager::IsCanPush");
  return {};
}
bool DailyGiftManager::IsActive() const {
  engine::NotBuilt("DailyGiftManager::IsActive");
  return {};
}
void DailyGiftManager::ResetPushCount() { engine::NotBuilt("DailyGiftManager::ResetPushCount"); }
Routine DailyGiftManager::BackShipOnceNotification() {
  engine::NotBuilt("DailyGiftManager::BackShipOnceNotification");
  co_return;
}

void DailyGiftManager::UpdateDailyGiftData() { NotBuilt("DailyGiftManager::UpdateDailyGiftData"); }
void DailyGiftManager::Initialization() { NotBuilt("DailyGiftManager::Initialization"); }

}  // namespace game
