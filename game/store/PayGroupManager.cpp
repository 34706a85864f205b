#include "game/store/PayGroupManager.h"

#include "engine/core/Log.h"

namespace game {

FIELDS(PayGroupManager)

int PayGroupManager::GetExtraCoinsValue() const {
  NotBuilt("PayGroupManager::GetExtraCoinsValue");
  return 0;
}
int PayGroupManager::GetQuickRadio() const {
  NotBuilt("PayGroupManager::GetQuickRadio");
  return 0;
}

}  // namespace game
