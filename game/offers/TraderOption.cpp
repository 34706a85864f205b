#include "game/offers/TraderOption.h"

#include "engine/ui/Text.h"
#include "game/ads_analytics/Report.h"
#include "game/offers/TraderManager.h"
#include "game/offers/TraderManagerChina.h"
#include "game/run/kinds/AnimalVariantMeta.h"
#include "game/screens/GoodsPicture.h"
#include "game/store/ShopRefresh.h"
#include "game/zoo/ZooManager.h"

namespace game {

FIELDS(TraderOption, iapShopRefresh, picture, itemName, buyButton, purchasedButton,
       _freePurchaseButton)
HANDLERS(TraderOption, OnFreeGetClicked)

void TraderOption::SetOption(const AnimalVariantMeta* variant) {
  object()->SetActive(variant != nullptr);
  if (!variant) return;
  picture->ShowAnimal(variant->id);
  itemName->SetTerm(variant->id + "Name");
  iapShopRefresh->purchaseId = TraderManager::kProduct + variant->id;
  iapShopRefresh->RequestProductInfo();

  const bool isOwned = ZooManager::Instance()->HasAnimal(variant),
             isFree = TraderManagerChina::Instance()->IsFreeBuyAnimalWithPurchaseId(
                 iapShopRefresh->purchaseId);
  purchasedButton->SetActive(isOwned);
  _freePurchaseButton->SetActive(!isOwned && isFree);
  buyButton->SetActive(!isOwned && !isFree);
  if (TraderManager::Instance()->CanAnalytic) Report("traderAnimalShown", variant->id);
}

void TraderOption::OnFreeGetClicked() {
  TraderManager::Instance()->OnPurchaseComplete(iapShopRefresh->purchaseId);
}

}  // namespace game
