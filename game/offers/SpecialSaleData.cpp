#include "game/offers/SpecialSaleData.h"

#include <algorithm>
#include <cmath>

#include "game/ads_analytics/Report.h"
#include "game/core/economy/EconomyManager.h"
#include "game/progression/ZooAirshipUpgradeManager.h"
#include "game/run/kinds/AnimalManager.h"
#include "game/run/kinds/AnimalMeta.h"
#include "game/run/kinds/AnimalVariantMeta.h"

namespace game {

void SpecialSaleData::Finish() {
  OfferPackInfo::Finish();
  if (!IsCoinBundle()) return;
  mode = percent.empty() ? SaleMode::None : SaleMode::AdditionalCoins;
  std::erase(percent, '%');
}

int SpecialSaleData::OfCoins(float share) const {
  if (!IsCoinBundle()) return 0;
  const int pack = EconomyManager::Instance()->GetCoinPackValue(purchaseId);
  return static_cast<int>(std::ceil(share * static_cast<float>(pack)));
}

bool SpecialSaleData::IsActive() {
  if (!enabled) return false;
  const auto hasNoAnimal = [this] {
    return std::none_of(RewardInfos.begin(), RewardInfos.end(), [](const RewardInfoRef& reward) {
      return reward->Type == RewardType::Animal && reward->IsOwn();
    });
  };
  const auto levels = ZooAirshipUpgradeManager::Instance();
  switch (saleType) {
    case SaleType::EpicBundle:
      return !EconomyManager::Instance()->IsUnlockAllEpicAnimal(true);
    case SaleType::UnlockPointBundle:
      return levels->GetRegularAirshipLevel() + 1 < levels->GetRegularAirshipMaxLevel() &&
             hasNoAnimal();
    case SaleType::MapBundle:
      return hasNoAnimal();
    case SaleType::AnimalBundle: {  // one that has a home to move into
      AnimalVariantMeta* animal = AnimalManager::Instance()->GetAnimalVariant(
          AnimalManager::GetAnimalIdByPurchaseId(purchaseId));
      return animal && animal->baseAnimalMeta()->HasZooSlotVerified(false) &&
             OfferPackInfo::IsActive();
    }
    default:
      return OfferPackInfo::IsActive();
  }
}

void SpecialSaleData::Analytic() { Report("saleBought", purchaseId); }

}  // namespace game
