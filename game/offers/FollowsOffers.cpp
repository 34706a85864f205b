#include "game/offers/FollowsOffers.h"

#include "engine/scene/SceneObject.h"
#include "game/offers/AiSaleController.h"
#include "game/offers/SpecialOfferManager.h"
#include "game/offers/SpecialSaleController.h"
#include "game/store/ShopRefresh.h"

namespace game {

FIELDS(FollowsOffers)

// The store's page of offers, the special sale and what is recommended to the player all sell some
// products for less.
static const OfferPackInfo* DiscountOf(const std::string& product) {
  const auto offers = SpecialOfferManager::Instance();
  if (const OfferPackInfo* row = offers->offerPacks->DiscountOf(product)) return row;
  if (const auto* sale = offers->saleCtr->activePackData())
    for (const OfferPackInfo* row : sale->Active())
      if (row->originalPurchaseId == product) return row;
  for (AiSaleData* row : offers->aiSaleCtr->GetSaleList())
    if (row->originalPurchaseId == product && row->IsActive()) return row;
  return nullptr;
}

void FollowsOffers::OnEnable() {
  CancelCall("follow");
  CallEvery("follow", 0, 0.5f, [this] {  // an offer may end while the page is open
    const auto shop = object()->Get<ShopRefresh>();
    const OfferPackInfo* offer = DiscountOf(shop->wholeProduct());
    shop->FollowSale(offer ? offer->purchaseId : "",
                     offer ? offer->offerPackType : OfferPackType::None);
  });
}

}  // namespace game
