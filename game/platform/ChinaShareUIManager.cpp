#include "game/platform/ChinaShareUIManager.h"

#include "engine/core/Log.h"
#include "game/core/KaltoLocalization.h"

namespace game {

FIELDS(ChinaShareUIManager)

bool ChinaShareUIManager::ShareButtonIsAvailable() {
  engine::NotBuilt("ChinaShareUIManager::ShareButtonIsAvailable");
  return {};
}
void ChinaShareUIManager::ShareCallBack(bool) {
  engine::NotBuilt("ChinaShareUIManager::ShareCallBack");
}
void ChinaShareUIManager::checkShow() {
  if (KaltoLocalization::IsChinaChannel()) engine::NotBuilt("ChinaShareUIManager::checkShow");
}

}  // namespace game
