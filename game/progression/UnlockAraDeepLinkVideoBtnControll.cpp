#include "game/progression/UnlockAraDeepLinkVideoBtnControll.h"

#include <algorithm>
#include <cctype>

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
  std::string lower = name;
  std::transform(lower.begin(), lower.end(), lower.begin(),
                 [](unsigned char c) { return static_cast<char>(std::tolower(c)); });
  Report("areaVideoPlayed", name, lower);
  Log::Info("UnlockAraDeepLinkVideoBtnControll openDeepLinkVideo:{}", deeplinkId);
  const auto discounts = MapDiscountManager::Instance();
  discounts->SetWantMapName(name);
  discounts->SetIsUnlockMap(area);
}

}  // namespace game
