#include "game/offers/AiSaleData.h"

#include "game/ads_analytics/Report.h"
#include "game/core/economy/EconomyManager.h"
#include "game/progression/UnlockAreaManager.h"
#include "game/progression/ZooAirshipUpgradeManager.h"
#include "game/store/PaymentManager.h"
#include "game/store/ProductGoods.h"

namespace game {

bool AiSaleData::IsActive() {
  if (saleType == SaleType::EpicBundle)
    return !EconomyManager::Instance()->IsUnlockEpicAnimal(purchaseId);
  if (saleType == SaleType::MapBundle)
    return !ZooAirshipUpgradeManager::Instance()->IsAreaUnlocked(
        UnlockAreaManager::Instance()->GetAreaByPurchaseId(purchaseId));
  return SpecialSaleData::IsActive();
}

void AiSaleData::Analytic() {
  Report(offerPackType == OfferPackType::AiSale ? "saleBought" : "campaignSaleBought", purchaseId);
}

int AiSaleData::additionalMedCoins() const {
  return saleType == SaleType::EpicBundle && PaymentManager::IsCombinationEpic(purchaseId)
             ? ProductGoods::CoinsOf(purchaseId)
             : 0;
}

}  // namespace game
