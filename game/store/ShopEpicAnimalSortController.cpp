#include "game/store/ShopEpicAnimalSortController.h"

#include <nlohmann/json.hpp>

#include "game/core/economy/EconomyManager.h"
#include "game/core/online/OnlineDataBase.h"
#include "game/core/online/OnlineParameter.h"
#include "game/offers/EpicAniamlManager.h"

namespace game {

FIELDS(ShopEpicAnimalSortController)

void ShopEpicAnimalSortController::UpdateOnlineParam() {
  UpdateItemIndexByDict(OnlineDataBase::Parse(OnlineParameter::GetShopEpicAnimalOrderData()));
}
bool ShopEpicAnimalSortController::IsOwned(const ShopItemSortModel& item) const {
  return EconomyManager::Instance()->IsUnlockEpicAnimal(item.purchaseId);
}
void ShopEpicAnimalSortController::RefreshItem() {
  ShopSortBase::RefreshItem();
  EpicAniamlManager::Instance()->RefreshAndSortEpicShopPanel();
}

}  // namespace game
