#include "game/progression/UnlockAreaButtonRefrsh.h"

#include "game/offers/MapDiscountManager.h"
#include "game/progression/UnlockAreaManager.h"
#include "game/progression/ZooAirshipUpgradeManager.h"
#include "game/store/ShopRefresh.h"

namespace game {

FIELDS(UnlockAreaButtonRefrsh, buyButton, purchasedButton, videoPreviewTrans, area)

void UnlockAreaButtonRefrsh::OnCreate() {
  UnlockAreaManager::Instance()->LoadVideoButton(area, videoPreviewTrans.get());
}
void UnlockAreaButtonRefrsh::OnUpdate() {
  const bool isOpen = ZooAirshipUpgradeManager::Instance()->IsAreaUnlocked(area);
  if (buyButton) buyButton->SetActive(!isOpen);
  if (purchasedButton) purchasedButton->SetActive(isOpen);
  ShopRefresh* shop = object()->Get<ShopRefresh>();
  if (isOpen || !shop) return;
  // Who has earned a half price pays no more here than in its window.
  const MapDiscountData* offer = MapDiscountManager::Instance()->OfferOf(area);
  shop->FollowSale(offer ? offer->purchaseId : "");
}

}  // namespace game
