#include "game/store/subscriptions/SubscribeAnalyticUtils.h"

#include "game/ads_analytics/CustomAnalyticUtils.h"
#include "game/ads_analytics/Report.h"
#include "game/ads_analytics/SwrveIapConstants.h"

namespace game {

using Words = SwrveIapConstants;

static std::string Choose(const std::string& id, const char* unicorn, const char* weekCard) {
  return id == "iap_subscribe_unicorn" ? unicorn : id == "iap_subscribe_weeklycard" ? weekCard : "";
}

std::string SubscribeAnalyticUtils::GetAnimalPayloadValue(const std::string& id) {
  return Choose(id, Words::LION, Words::LUCKY_LAMB);
}
std::string SubscribeAnalyticUtils::GetAnalyticPayloadKey(const std::string& id) {
  return Choose(id, Words::LION, Words::LAMB);
}
std::string SubscribeAnalyticUtils::GetSwrveAnalyticValue(const std::string& id) {
  return Choose(id, Words::SUBSCRIPTIOM_LEGENDARY_LION, Words::SUBSCRIPTIOM_LUCKY_LAMB);
}
std::string SubscribeAnalyticUtils::GetDisplayPayloadKey(const std::string& id) {
  return Choose(id, Words::SUBSCRIBE_LION_DISPLAY, Words::SUBSCRIBE_LUCKULAMB_DISPLAY);
}
std::string SubscribeAnalyticUtils::GetVideoPayloadKey(const std::string& id) {
  return Choose(id, Words::LION_VIDEO_BTN_CLICK, Words::LUCKULAMB_VIDEO_BTN_CLICK);
}
std::string SubscribeAnalyticUtils::GetDescPayloadKey(const std::string& id) {
  return Choose(id, Words::LION_DETAIL_BTN_CLICK, Words::LUCKULAMB_DETAIL_BTN_CLICK);
}

void SubscribeAnalyticUtils::PurchaseAnalytic(const std::string& id, bool isPaid) {
  if (!isPaid) return;
  const std::string animal = GetAnimalPayloadValue(id);
  const auto tell = [&](const char* counter, const char* once, const char* often) {
    const int times = CustomAnalyticUtils::GetAnalyticNum(counter + id);
    if (times >= 1) Report("subscriptionSold", once, animal);
    if (times >= 3) Report("subscriptionSold", often, animal);
  };
  tell(Words::VIDEO_CLICK, Words::VIDEO_BUY_SUCCESS, Words::VIDEO_3TIMES_BUY_SUCCESS);
  tell(Words::DESC_CLICK, Words::DETAILS_BUY_SUCCESS, Words::DETAILS_3TIMES_BUY_SUCCESS);
}

}  // namespace game
