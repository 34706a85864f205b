#include "game/store/ShopPopup.h"

#include "engine/core/Localisation.h"
#include "game/core/FormatText.h"
#include "game/core/economy/EconomyManager.h"
#include "game/offers/OfferPacks.h"
#include "game/offers/SpecialOfferManager.h"
#include "game/progression/UnlockAreaManager.h"
#include "game/progression/ZooAirshipUpgradeManager.h"
#include "game/screens/GoodsPicture.h"
#include "game/screens/UIColor.h"
#include "game/store/PaymentManager.h"
#include "game/store/ProductGoods.h"
#include "game/store/ShopRefresh.h"

namespace game {

FIELDS(ShopPopup, root, epicBundleRoot, epicAreaRoot, epicAnimalRoot, purchasedButton, details,
       shopRefresh, bundleText, headerText, animalDescText, coinText, epicAnimalIconImage, image,
       animalOfferPackColor, animalColor, worldColor)
HANDLERS(ShopPopup, Hide)

static std::string InCoins(int coins) {
  return FormatTerm("Desc_Coin", {Localisation::GroupedNumber(coins)});
}

void ShopPopup::Hide() { root->SetActive(false); }

void ShopPopup::SetOwned(bool owned) {
  purchasedButton->SetActive(owned);
  shopRefresh->object()->SetActive(!owned);
}

void ShopPopup::Show(const std::string& purchaseId, OfferPackType packType) {
  const bool isBundle = PaymentManager::IsEpicBundle(purchaseId),
             isAreas = PaymentManager::IsUnlockAreaCombination(purchaseId);
  shopRefresh->purchaseId = purchaseId;
  shopRefresh->offerPackType = packType;
  root->SetActive(true);
  shopRefresh->RequestProductInfo();
  epicBundleRoot->SetActive(isBundle);
  epicAreaRoot->SetActive(!isBundle && isAreas);
  epicAnimalRoot->SetActive(!isBundle && !isAreas);
  if (isBundle)
    ShowBundle();
  else if (isAreas)
    ShowAreas(purchaseId);
  else if (PaymentManager::IsUnlockArea(purchaseId))
    ShowWorld(purchaseId);
  else
    ShowAnimal(purchaseId, packType);
}

void ShopPopup::ShowBundle() {
  const auto economy = EconomyManager::Instance();
  headerText->SetTerm("productEpicBundle");
  bundleText->SetText(InCoins(ProductGoods::CoinsOf(shopRefresh->purchaseId)));
  SetOwned(economy->IsPurchasedEpicBundle());
}

void ShopPopup::ShowAreas(const std::string& purchaseId) {
  headerText->SetTerm("productAllWorlds");
  if (const auto pack = SpecialOfferManager::Instance()->offerPacks->GetOfferPackInfo(purchaseId))
    SetOwned(UnlockAreaManager::Instance()->IsUnlockOrPurchasedAllArea(pack->RewardInfos));
}

void ShopPopup::ShowWorld(const std::string& purchaseId) {
  const Area area = UnlockAreaManager::Instance()->GetAreaByPurchaseId(purchaseId);
  SetOwned(ZooAirshipUpgradeManager::Instance()->IsAreaUnlocked(area));
  image->SetColor(worldColor);
  details->SetActive(false);
  epicAnimalIconImage->ShowThing("UpgradeMaps/islands/" + ToString(area));
  Describe(purchaseId);
}

// In the words of the offer that sells it now, or else in those of the catalogue.
void ShopPopup::Describe(const std::string& id) {
  if (const auto pack = SpecialOfferManager::Instance()->offerPacks->GetOfferPackInfo(id)) {
    headerText->SetTerm(pack->titleKey);
    animalDescText->SetText(pack->desc());
  } else if (const ProductData* data = PaymentManager::Instance()->GetProductData(id)) {
    headerText->SetText(data->product.productName);
    animalDescText->SetText(data->product.description);
  }
}

void ShopPopup::ShowAnimal(const std::string& id, OfferPackType packType) {
  const auto economy = EconomyManager::Instance();
  SetOwned(economy->IsUnlockEpicAnimal(id));
  image->SetColor(packType == OfferPackType::None ? animalColor : animalOfferPackColor);
  const int coins = ProductGoods::CoinsOf(id);
  details->SetActive(coins > 0);
  coinText->SetText(InCoins(coins));
  for (const RewardInfoRef& reward : ProductGoods::Of(id, packType))
    if (reward->Type == RewardType::Animal) epicAnimalIconImage->ShowAnimal(reward->GoodsId);
  Describe(id);
}

}  // namespace game
