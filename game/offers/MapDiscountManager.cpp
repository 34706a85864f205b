#include "game/offers/MapDiscountManager.h"

#include "engine/core/Log.h"
namespace game {

FIELDS(MapDiscountManager)

void MapDiscountManager::SetWantMapName(const std::string&) {
  NotBuilt("MapDiscountManager::SetWantMapName");
}
void MapDiscountManager::SetIsUnlockMap(Area) { NotBuilt("MapDiscountManager::SetIsUnlockMap"); }
void MapDiscountManager::StartDicount() { engine::NotBuilt("MapDiscountManager::StartDicount"); }
void MapDiscountManager::SetIsEnterKT() { engine::NotBuilt("MapDiscountManager::SetIsEnterKT"); }
void MapDiscountManager::SetIsPlayKTVideo() {
  engine::NotBuilt("MapDiscountManager::SetIsPlayKTVideo");
}
void MapDiscountManager::ClearData() { engine::NotBuilt("MapDiscountManager::ClearData"); }
Routine MapDiscountManager::PopupDiscountMainUI() {
  engine::NotBuilt("MapDiscountManager::PopupDiscountMainUI");
  co_return;
}

void MapDiscountManager::UpdateMapDiscountData() {
  engine::NotBuilt("MapDiscountManager::UpdateMapDiscountData");
}

}  // namespace game
