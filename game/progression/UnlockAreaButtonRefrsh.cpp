#include "game/progression/UnlockAreaButtonRefrsh.h"

#include "game/customisation/BadgeOnUI.h"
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
  if (!isOpen) FollowSale();
}

// Who has earned a half price pays no more here than in its window.
void UnlockAreaButtonRefrsh::FollowSale() {
  ShopRefresh* shop = object()->Get<ShopRefresh>();
  if (!shop) return;
  if (wholeProduct_.empty()) wholeProduct_ = shop->purchaseId;
  const MapDiscountData* offer = MapDiscountManager::Instance()->OfferOf(area);
  const std::string& product = offer ? offer->purchaseId : wholeProduct_;
  if (shop->purchaseId == product) return;
  shop->purchaseId = product;
  shop->productBefore = offer ? wholeProduct_ : "";
  shop->RequestProductInfo();
  if (const auto badges = object()->GetInChildren<BadgeOnUI>(true)) badges->SetupIAP(product);
}

}  // namespace game
