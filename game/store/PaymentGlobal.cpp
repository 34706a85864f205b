#include "game/store/PaymentGlobal.h"

#include "game/ads_analytics/Report.h"
#include "game/airships/ZooAirshipManager.h"
#include "game/core/economy/EconomyManager.h"
#include "game/progression/UnlockAreaManager.h"
#include "game/store/PaymentManager.h"
#include "game/store/SubscribeManager.h"
#include "game/store/UserBuyLevelIAPConstants.h"
#include "game/zoo/ZooManager.h"

namespace game {

FIELDS(PaymentGlobal)

bool PaymentGlobal::PurchaseSuccess(const std::string& id, PayType payType, const ProductData& data,
                                    const std::string& sourceType, OfferPackType packType) {
  const bool known = PaymentBase::PurchaseSuccess(id, payType, data, sourceType, packType);
  if (purchasedInBase) return known;

  const auto economy = EconomyManager::Instance();
  const auto airships = ZooAirshipManager::Instance();
  bool isGiven = true;
  // The smaller the tour, the more visitors: those of the great ones have their pockets full.
  const auto sellTour = [&](const char* level, int coins, int visitors, int tour, CloudInt& tours) {
    economy->EarnMoney(coins, sourceType, id, true, true);
    ++tours;
    ReportLevel(level);
    Report("tourBought", coins, sourceType);
    PaymentManager::Instance()->StartIAPCruise(visitors, tour, false);
  };
  using Level = UserBuyLevelIAPConstants;
  if (IsSmallTour(id)) {
    sellTour(Level::COIN_1000, economy->GetSmallSpecialTourValue(), 10, 1,
             airships->IAPTourOneCount());
  } else if (IsMediumTour(id)) {
    sellTour(Level::COIN_6000, economy->GetMedSpecialTourValue(), 8, 2,
             airships->IAPTourTwoCount());
  } else if (IsLargeTour(id)) {
    sellTour(Level::COIN_15000, economy->GetLargeSpecialTourValue(), 3, 3,
             airships->IAPTourThreeCount());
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
  if (ZooManager::Instance()->TimeLeftOnCruise() <= 0) airships->currentPunterCount().Reset();
  return isGiven;
}

}  // namespace game
