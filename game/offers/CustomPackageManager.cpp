#include "game/offers/CustomPackageManager.h"

#include "engine/core/Log.h"
namespace game {

FIELDS(CustomPackageManager)

bool CustomPackageManager::IsCanPush() {
  engine::NotBuilt("CustomPackageManager::IsCanPush");
  return {};
}
Routine CustomPackageManager::OnZooTransitionPush() {
  engine::NotBuilt("CustomPackageManager::OnZooTransitionPush");
  co_return;
}

void CustomPackageManager::CreateIconIfAvailable(Transform*) {
  engine::NotBuilt("CustomPackageManager::CreateIconIfAvailable");
}

}  // namespace game
