#include "game/offers/EpicSelectItemUI.h"

#include "game/ads_analytics/Report.h"
#include "game/ads_analytics/SwrveEpicCatDogConstants.h"
#include "game/offers/EpicAniamlManager.h"
#include "game/offers/SpecialOfferManager.h"
#include "game/store/ShopRefresh.h"

namespace game {

FIELDS(EpicSelectItemUI, epicAnimalType, purchaseId, salePurchaseId, shopRefresh, purchased,
       discount)
HANDLERS(EpicSelectItemUI, OnBuyClick)

void EpicSelectItemUI::Refresh() {
  using Pets = EpicAniamlManager;
  const bool isBoth = epicAnimalType == EpicAnimalType::CatAndDog,
             isOwned = isBoth
                           ? Pets::IsHasAnyAnimal()
                           : Pets::IsHasAnimal(epicAnimalType == EpicAnimalType::Cat ? Pets::kCat
                                                                                     : Pets::kDog);
  if (isBoth) object()->SetActive(!isOwned);
  purchased->SetActive(isOwned);
  shopRefresh->object()->SetActive(!isOwned);
  if (!isOwned) Tell("display");

  OfferPackInfo* sale =
      SpecialOfferManager::Instance()->offerPacks->GetOfferPackInfo(salePurchaseId);
  const bool isSale = sale && sale->IsActive();
  discount->SetActive(isSale && !isOwned);
  shopRefresh->purchaseId = isSale ? salePurchaseId : purchaseId;
  shopRefresh->productBefore = isSale ? purchaseId : "";
  shopRefresh->offerPackType = isSale ? OfferPackType::Sale : OfferPackType::None;
  shopRefresh->RequestProductInfo();
}

void EpicSelectItemUI::OnBuyClick() { Tell("click"); }

void EpicSelectItemUI::Tell(const char* what) {
  Report("quietPet",
         epicAnimalType == EpicAnimalType::Cat   ? SwrveEpicCatDogConstants::PK_CAT_BUY_CLICK
         : epicAnimalType == EpicAnimalType::Dog ? SwrveEpicCatDogConstants::PK_DOG_BUY_CLICK
                                                 : SwrveEpicCatDogConstants::PK_CAT_DOG_BUY_CLICK,
         what);
}

}  // namespace game
