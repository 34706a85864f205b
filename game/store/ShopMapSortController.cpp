#include "game/store/ShopMapSortController.h"

#include <nlohmann/json.hpp>

#include "game/core/online/OnlineDataBase.h"
#include "game/core/online/OnlineParameter.h"
#include "game/progression/UnlockAreaManager.h"
#include "game/run/WorldManager.h"

namespace game {

FIELDS(ShopMapSortController)

void ShopMapSortController::UpdateOnlineParam() {
  UpdateItemIndexByDict(OnlineDataBase::Parse(OnlineParameter::GetShopMapOrderData()));
}
bool ShopMapSortController::IsOwned(const ShopItemSortModel& item) const {
  return WorldManager::Instance()->IsAreaUnlockPrerequisiteComplete(
      UnlockAreaManager::Instance()->GetAreaByPurchaseId(item.purchaseId));
}

}  // namespace game
