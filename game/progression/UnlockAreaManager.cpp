#include "game/progression/UnlockAreaManager.h"

#include "engine/core/Log.h"

namespace game {

FIELDS(UnlockAreaManager)

bool UnlockAreaManager::IsPurchasedUnlockArea(Area) const {
  NotBuilt("UnlockAreaManager::IsPurchasedUnlockArea");
  return {};
}

void UnlockAreaManager::PurchaseSuccessUnlockArea(Area, bool) {
  NotBuilt("UnlockAreaManager::PurchaseSuccessUnlockArea");
}
void UnlockAreaManager::AddUnlockPoint(int) { NotBuilt("UnlockAreaManager::AddUnlockPoint"); }
void UnlockAreaManager::OpenMapUI() { NotBuilt("UnlockAreaManager::OpenMapUI"); }

bool UnlockAreaManager::IsPurchasedAnyArea() const {
  engine::NotBuilt("UnlockAreaManager::IsPurchasedAnyArea");
  return {};
}

}  // namespace game
