#include "game/store/PaymentBase.h"

#include "game/ads_analytics/Report.h"
#include "game/ads_analytics/SwrveEpicCatDogConstants.h"
#include "game/core/KaltoEventManager.h"
#include "game/core/economy/EconomyManager.h"
#include "game/core/economy/RewardData.h"
#include "game/customisation/LassoGetTryTimesUI.h"
#include "game/customisation/LassoManager.h"
#include "game/events/SpecialEventManager.h"
#include "game/offers/NewUserManager.h"
#include "game/offers/SpecialOfferManager.h"
#include "game/offers/TraderManager.h"
#include "game/store/EpicAnimalPurchase.h"
#include "game/store/ProductData.h"
#include "game/store/PurchaseReports.h"
#include "game/store/UserBuyLevelIAPConstants.h"

namespace game {

FIELDS(PaymentBase)

void PaymentBase::ReportLevel(const std::string& what) { ReportLevelOf(what); }

bool PaymentBase::PurchaseSuccess(const std::string& id, PayType payType, const ProductData& data,
                                  const std::string& sourceType, OfferPackType packType) {
  using Level = UserBuyLevelIAPConstants;
  const auto economy = EconomyManager::Instance();
  purchasedInBase = true;
  if (packType != OfferPackType::None) {
    const bool known = SpecialOfferManager::Instance()->OnPurchaseCallback(id, payType, data,
                                                                           sourceType, packType);
    KaltoEventManager::Instance()->PostNotify(KaltoEventKey::SHOP_REFRESH_STATE,
                                              KaltoAny(data.product));
    return known;
  }
  if (GiveEpicAnimal(id, sourceType, false)) return true;
  if (IsEpicBundle(id)) {
    economy->PurchaseEpicBundle(sourceType, id);
    economy->epicBundlePurchased() = true;
    ReportLevel(Level::BUNDLE_SPECIAL_ANIMAL);
  } else if (IsAnimal(id)) {
    if (!TraderManager::Instance()->OnPurchaseComplete(id)) return false;
    ReportLevel(Level::ANIMAL);
    Report("traderAnimalBought");
  } else if (IsRewadeCoinBaseInOpenBusiness(id)) {
    const int coins = RewardCalculations::rewardCoinBaseInOpenBuiness();
    economy->EarnMoney(coins, sourceType, id, true, true);
    Report("coinsBought", coins);
  } else if (IsRemoveAdCat(id)) {
    economy->PurchaseNoAdCat(true);
    Report("quietPetBought", SwrveEpicCatDogConstants::PK_CAT_BUY_CLICK);
  } else if (IsRemoveAdDog(id)) {
    economy->PurchaseRemoveAdDog(true);
    Report("quietPetBought", SwrveEpicCatDogConstants::PK_DOG_BUY_CLICK);
  } else if (IsRemoveAdCatAndDog(id)) {
    economy->PurchaseRemoveAdCatAndDog(true);
    Report("quietPetBought", SwrveEpicCatDogConstants::PK_CAT_DOG_BUY_CLICK);
  } else if (IsLasso(id)) {
    economy->PurchaseLasso(id);
    if (LassoGetTryTimesUI* tries = LassoManager::Instance()->getTryTimesUI()) tries->Hide();
    return economy->IsPurchasedLasso(id);
  } else if (IsSpecialEventGift(id)) {
    return SpecialEventManager::Instance()->GiveReward(id);
  } else {
    purchasedInBase = false;  // the editions go on
    return IsSaleNewUser(id) &&
           NewUserManager::Instance()->OnPurchaseCallback(id, payType, data, sourceType);
  }
  return true;
}

}  // namespace game
