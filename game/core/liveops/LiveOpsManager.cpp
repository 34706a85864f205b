#include "game/core/liveops/LiveOpsManager.h"

#include <utility>

#include "game/ads_analytics/Report.h"
#include "game/core/liveops/DynamicSprite.h"
#include "game/core/liveops/LiveOpsSDK.h"
#include "game/offers/NewUserManager.h"
#include "game/offers/OfferPacks.h"
#include "game/offers/SpecialOfferManager.h"
#include "game/platform/KaltoSDKManager.h"
#include "game/store/VipManager.h"

namespace game {

FIELDS(LiveOpsManager)

void LiveOpsManager::OnStart() {
  permanentController.Init();
  PullLiveOpsData();
  constexpr float kEvery = 10;  // seconds
  CallEvery("next packs", kEvery, kEvery, [this] {
    const auto offers = SpecialOfferManager::Instance();
    offers->ShowSaleButton(NewUserManager::Instance()->IsShowNewUserBtn());  // they may begin later
    const OfferPacks& packs = *offers->offerPacks;
    if (packs.GetRemainingTime() <= 0 && KaltoSDKManager::HasNetwork() &&
        std::exchange(overAt_, packs.endTime) != packs.endTime)
      RequestNormalEventData();
  });
}

void LiveOpsManager::PullLiveOpsData() {
  RequestNormalEventData();
  LiveOpsSDK::Instance().RequesPermanentEventData();
  Report("liveOpsProductsWanted");
  RequestVipEventData();
}

void LiveOpsManager::RequestNormalEventData() {
  LiveOpsSDK::Instance().RequestNormalEventData();
  Report("liveOpsPacksWanted");
}
void LiveOpsManager::RequestVipEventData() {
  const double spent = VipManager::Instance()->vipUserData.GetTotalCost();
  LiveOpsSDK::Instance().RequestVipEventData(spent, false);
  Report("liveOpsVipPacksWanted");
}

std::string LiveOpsManager::GetEventId(const std::string& productId) const {
  const LiveOpsShopDelegateControllerBase* const all[] = {&normalController, &permanentController,
                                                          &vipController};
  for (const auto* controller : all)
    if (const std::string id = controller->GetEventId(productId); !id.empty()) return id;
  return "";
}

void LiveOpsManager::IAPClick(const std::string& productId) {
  const std::string event = GetEventId(productId);
  if (event.empty()) return;
  LiveOpsSDK::Instance().LiveOpsIAPClickEvent(event, productId, "1");
  Report("liveOpsProductClicked", productId);
}
void LiveOpsManager::IAPBuy(const std::string& productId) {
  const std::string event = GetEventId(productId);
  if (event.empty()) return;
  LiveOpsSDK::Instance().LiveOpsIAPBuyEvent(event, productId, "1");
  Report("liveOpsProductBought", productId);
}

void LiveOpsManager::LoadDynamicSprite(Image* refreshImage, const std::string& url,
                                       const std::string& md5) {
  DynamicSprite::LoadDynamicSprite(refreshImage, url, md5);
}

}  // namespace game
