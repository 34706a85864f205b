#include "game/progression/UnlockAreaManager.h"

#include "engine/core/Log.h"

namespace game {

FIELDS(UnlockAreaManager)

bool UnlockAreaManager::IsPurchasedUnlockArea(Area) const {
  NotBuilt("UnlockAreaManager::IsPurchasedUnlockArea");
  return {};
}

}  // namespace game
