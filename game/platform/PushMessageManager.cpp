#include "game/platform/PushMessageManager.h"

#include "engine/core/Log.h"

namespace game {

FIELDS(PushMessageManager)

bool PushMessageManager::CheckIsShowTaskPushDialog(std::function<void()>) {
  NotBuilt("PushMessageManager::CheckIsShowTaskPushDialog");
  return {};
}

}  // namespace game
