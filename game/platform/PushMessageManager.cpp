#include "game/platform/PushMessageManager.h"

#include "engine/core/Log.h"

namespace game {

FIELDS(PushMessageManager)

bool PushMessageManager::CheckIsShowTaskPushDialog(std::function<void()>) {
  NotBuilt("PushMessageManager::CheckIsShowTaskPushDialog");
  return {};
}

bool PushMessageManager::CheckIsShowVisitPushDialog(std::function<void()>) {
  NotBuilt("PushMessageManager::CheckIsShowVisitPushDialog");
  return false;
}
void PushMessageManager::PushMessage(const std::string&, int) {
  engine::NotBuilt("PushMessageManager::PushMessage");
}
void PushMessageManager::RemovePushMessage(const std::string&) {
  NotBuilt("PushMessageManager::RemovePushMessage");
}

}  // namespace game
