#include "game/store/subscriptions/SubscribeAnalyticUtils.h"

#include "game/ads_analytics/CustomAnalyticUtils.h"
#include "game/ads_analytics/Report.h"
#include "game/ads_analytics/SwrveIapConstants.h"

namespace game {

using Iap = SwrveIapConstants;

static std::string Choose(const std::string& id, const char* unicorn, const char* weekCard) {
  return id == "iap_subscribe_unicorn" ? unicorn : id == "iap_subscribe_weeklycard" ? weekCard : "";
}

std::string SubscribeAnalyticUtils::GetAnimalPayloadValue(const std::string& id) {
  return Choose(id, Iap::LION, Iap::LUCKY_LAMB);
}
std::string SubscribeAnalyticUtils::GetAnalyticPayloadKey(const std::string& id) {
  return Choose(id, Iap::LION, Iap::LAMB);
}
std::string SubscribeAnalyticUtils::GetSwrveAnalyticValue(const std::string& id) {
  return Choose(id, Iap::SUBSCRIPTIOM_LEGENDARY_LION, Iap::SUBSCRIPTIOM_LUCKY_LAMB);
}
std::string SubscribeAnalyticUtils::GetDisplayPayloadKey(const std::string& id) {
  return Choose(id, Iap::SUBSCRIBE_LION_DISPLAY, Iap::SUBSCRIBE_LUCKULAMB_DISPLAY);
}
std::string SubscribeAnalyticUtils::GetVideoPayloadKey(const std::string& id) {
  return Choose(id, Iap::LION_VIDEO_BTN_CLICK, Iap::LUCKULAMB_VIDEO_BTN_CLICK);
}
std::string SubscribeAnalyticUtils::GetDescPayloadKey(const std::string& id) {
  return Choose(id, Iap::LION_DETAIL_BTN_CLICK, Iap::LUCKULAMB_DETAIL_BTN_CLICK);
}

void SubscribeAnalyticUtils::PurchaseAnalytic(const std::string& id, bool isPaid) {
  if (!isPaid) return;
  const std::string animal = GetAnimalPayloadValue(id);
  const auto tell = [&](const char* counter, const char* once, const char* often) {
    const int times = CustomAnalyticUtils::GetAnalyticNum(counter + id);
    if (times >= 1) Report("subscriptionSold", once, animal);
    if (times >= 3) Report("subscriptionSold", often, animal);
  };
  tell(Iap::VIDEO_CLICK, Iap::VIDEO_BUY_SUCCESS, Iap::VIDEO_3TIMES_BUY_SUCCESS);
  tell(Iap::DESC_CLICK, Iap::DETAILS_BUY_SUCCESS, Iap::DETAILS_3TIMES_BUY_SUCCESS);
}

}  // namespace game
