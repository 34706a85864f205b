#include "game/progression/UnlockAraDeepLinkVideoBtnControll.h"

#include "engine/core/Letters.h"
#include "engine/core/Log.h"
#include "game/ads_analytics/Report.h"
#include "game/offers/MapDiscountManager.h"
#include "game/platform/KTPlaySDKManager.h"

namespace game {

FIELDS(UnlockAraDeepLinkVideoBtnControll, buttonObj)
HANDLERS(UnlockAraDeepLinkVideoBtnControll, OpenDeepLinkVideo)

void UnlockAraDeepLinkVideoBtnControll::OnEnable() {
  if (buttonObj) buttonObj->SetActive(KTPlaySDKManager::Instance()->KTPlayEnable());
}

void UnlockAraDeepLinkVideoBtnControll::OpenDeepLinkVideo() {
  KTPlaySDKManager::Instance()->OpenVideoDeepLink(deeplinkId);
  const std::string name = ToString(area);
  Report("areaVideoPlayed", name, Lowercase(name));
  Log::Info("UnlockAraDeepLinkVideoBtnControll openDeepLinkVideo:{}", deeplinkId);
  const auto discounts = MapDiscountManager::Instance();
  discounts->SetWantMapName(name);
  discounts->SetIsUnlockMap(area);
}

}  // namespace game
