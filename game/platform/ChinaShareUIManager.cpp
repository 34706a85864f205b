#include "game/platform/ChinaShareUIManager.h"

#include "engine/core/Log.h"

namespace game {

FIELDS(ChinaShareUIManager)

bool ChinaShareUIManager::ShareButtonIsAvailable() {
  engine::NotBuilt("ChinaShareUIManager::ShareButtonIsAvailable");
  return {};
}
void ChinaShareUIManager::ShareCallBack(bool) {
  engine::NotBuilt("ChinaShareUIManager::ShareCallBack");
}

}  // namespace game
