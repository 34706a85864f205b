#include "game/store/KaltoShopRemoveAdsTips.h"

#include "engine/app/Device.h"
#include "game/ads_analytics/ABTestManager.h"
#include "game/ads_analytics/AdManager.h"
#include "game/core/KaltoLocalization.h"
#include "game/core/economy/EconomyManager.h"
#include "game/offers/EpicAniamlManager.h"
#include "game/screens/Shown.h"

namespace game {

FIELDS(KaltoShopRemoveAdsTips, tipsObj)

void KaltoShopRemoveAdsTips::OnUpdate() { Show(tipsObj, CheckTipsShow()); }

bool KaltoShopRemoveAdsTips::CheckTipsShow() {
  const auto economy = EconomyManager::Instance();
  if (KaltoLocalization::IsChinaChannel() || EpicAniamlManager::Instance()->IsEnable() ||
      EpicAniamlManager::IsHasAnyAnimal() ||
      AdManager::Instance()->interstitialData.intersisitalPayment == 1 ||
      economy->IsPurchasedCashCow() || economy->IsPurchasedMissionMule() ||
      economy->IsPurchasedReviveBird() || economy->IsPurchasedLuckyLamb())
    return false;
  const auto tests = ABTestManager::Instance();
  return Device::platform() != Platform::Ios ||
         (tests->IsSupportType(ABTestManager::FunLabelType::INTERSTITIAL) &&
          !tests->IsGroup(ABTestManager::GroupE));
}

}  // namespace game
