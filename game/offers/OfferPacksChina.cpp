#include "game/offers/OfferPacksChina.h"

#include "game/offers/GiftManager.h"
#include "game/offers/OfferPackInfoChina.h"
#include "game/run/kinds/AnimalManager.h"
#include "game/store/PaymentManagerChina.h"
#include "game/zoo/ZooManager.h"

namespace game {

static constexpr const char* kChinaPacks = "Kalto/Config/OfferPacksChina";
[[maybe_unused]] static const bool chinaPacksChecked = CheckTable<OfferPackInfoChina>(
    kChinaPacks,
    [](const OfferPackInfoChina& row, const ReadContext& place) { CheckPercent(row, place); });

void OfferPacksChina::Initialise() { LoadRows<OfferPackInfoChina>(kChinaPacks); }

void OfferPacksChina::UpdateOnlineParam(bool) { OfferPacks::UpdateOnlineParam(false); }

// A pack of animals with a talent counts as bought once they all live in the zoo.
bool OfferPacksChina::IsOfferPackPurchased(const OfferPackInfo& row) const {
  if (PaymentManagerChina::IsGift(row.purchaseId) &&
      GiftManager::Instance()->IsGiftPurchasedById(row.purchaseId))
    return true;
  int animals = 0, owned = 0;
  for (const RewardInfoRef& reward : row.RewardInfos) {
    if (reward->Type == RewardType::Coin || reward->Type == RewardType::Energy)
      return OfferPacks::IsOfferPackPurchased(row);
    if (reward->Type != RewardType::Animal ||
        !AnimalManager::Instance()->IsEpicAnimal(reward->GoodsId))
      continue;
    ++animals;
    owned += ZooManager::Instance()->HasAnimalById(reward->GoodsId) ? 1 : 0;
  }
  return (animals > 0 && owned == animals) || OfferPacks::IsOfferPackPurchased(row);
}

}  // namespace game
