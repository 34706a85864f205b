#include "game/store/PaymentGlobal.h"

#include "game/ads_analytics/Report.h"
#include "game/core/economy/EconomyManager.h"
#include "game/progression/UnlockAreaManager.h"
#include "game/store/BoughtTour.h"
#include "game/store/SubscribeManager.h"

namespace game {

FIELDS(PaymentGlobal)

bool PaymentGlobal::PurchaseSuccess(const std::string& id, PayType payType, const ProductData& data,
                                    const std::string& sourceType, OfferPackType packType) {
  const bool known = PaymentBase::PurchaseSuccess(id, payType, data, sourceType, packType);
  if (purchasedInBase) return known;

  const auto economy = EconomyManager::Instance();
  bool isGiven = true;
  if (const BoughtTour* tour = BoughtTour::Of(id)) {
    ReportLevel(tour->level());
    Report("tourBought", tour->Give(id, sourceType), sourceType);
  } else if (IsSubscribe(id)) {
    isGiven = SubscribeManager::Instance()->UnlockSubscribeById(id);
  } else if (IsUnlockArea(id)) {
    isGiven = UnlockAreaManager::Instance()->PurchaseSuccess(id);
  } else if (const int coins = data.product.coin; coins > 0) {
    economy->EarnMoney(coins, sourceType, id, true, true);
    Report("coinsBought", coins);
  } else {
    isGiven = known;
  }
  return isGiven;
}

}  // namespace game
