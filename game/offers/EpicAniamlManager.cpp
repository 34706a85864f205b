#include "game/offers/EpicAniamlManager.h"

#include "engine/core/Log.h"
namespace game {

FIELDS(EpicAniamlManager)

bool EpicAniamlManager::IsEnable() const {
  NotBuilt("EpicAniamlManager::IsEnable");
  return false;
}
void EpicAniamlManager::RefreshAndSortEpicShopPanel() {
  NotBuilt("EpicAniamlManager::RefreshAndSortEpicShopPanel");
}

}  // namespace game
