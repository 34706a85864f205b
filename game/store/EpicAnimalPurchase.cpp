#include "game/store/EpicAnimalPurchase.h"

#include "game/ads_analytics/Report.h"
#include "game/core/economy/EconomyManager.h"
#include "game/store/BoughtTour.h"
#include "game/store/ProductGoods.h"
#include "game/store/ProductKinds.h"
#include "game/store/PurchaseReports.h"
#include "game/store/UserBuyLevelIAPConstants.h"

namespace game {

bool GiveEpicAnimal(const std::string& id, const std::string& sourceType, bool isOffer) {
  using Kind = ProductKinds;
  using E = EconomyManager;
  using Level = UserBuyLevelIAPConstants;
  const struct {
    bool isSold;
    bool (E::*isOwned)();
    void (E::*purchase)(bool);
    const char *level, *levelInOffer;
  } helpers[] = {{Kind::IsCashCow(id), &E::IsPurchasedCashCow, &E::PurchaseCashCow, Level::CASH_COW,
                  Level::BUNDLE_CASH_COW},
                 {Kind::IsMissionMule(id), &E::IsPurchasedMissionMule, &E::PurchaseMissionMule,
                  Level::MISSION_MULE, Level::BUNDLE_MISSION_MULE},
                 {Kind::IsReviveBird(id), &E::IsPurchasedReviveBird, &E::PurchaseReviveBird,
                  Level::REVIVE_BIRD, Level::BUNDLE_REVIVE_BIRD},
                 {Kind::IsLuckyLamb(id), &E::IsPurchasedLuckyLamb, &E::PurchaseLuckyLamb,
                  Level::LUCKY_LAMB, Level::BUNDLE_LUCKY_LAMB}};
  const auto economy = E::Instance();
  for (const auto& helper : helpers) {
    if (!helper.isSold) continue;
    if (!isOffer || !(*economy.*helper.isOwned)()) {
      (*economy.*helper.purchase)(true);
      ReportLevelOf(isOffer ? helper.levelInOffer : helper.level);
    }
    // Also for who has the animal by now: it is paid for.
    if (const BoughtTour* tour = ProductGoods::TourOf(id))
      if (const int coins = tour->Give(id, sourceType, true)) Report("coinsBought", coins);
    return true;
  }
  return false;
}

}  // namespace game
