/*
 * Passes each call on to one Java class through a single shared AndroidCaller, and keeps no state
 * of its own. Methods are chosen by their name as text, so the C++ compiler cannot check names or
 * argument order against the Java side.
 */
#include "game/ads_analytics/CampaignClient.h"

#include <nlohmann/json.hpp>

#include "engine/app/Device.h"
#include "game/platform/AndroidCaller.h"

namespace game {

FIELDS(CampaignClient)

static AndroidCaller campaignService("com.kalto.campaigns.CampaignService");

// A map crosses as one JSON text, so the Java side needs no map type from here.
static std::string CampaignValues(const CampaignClient::Values& values) {
  return WriteJson(values);
}

void CampaignClient::Start(int appId, const std::string& appKey, const Component& listener,
                           const std::string& onButton, const std::string& onNotice) {
  // The listener goes over as its object's name and two handler names, not as a pointer, so
  // renaming either must be done on both ends.
  campaignService.Call("start", appId, appKey, Device::version(), listener.name(), onButton,
                       onNotice);
}
void CampaignClient::Event(const std::string& name, const Values& values) {
  campaignService.Call("event", name, CampaignValues(values));
}
void CampaignClient::UserUpdate(const Values& properties) {
  campaignService.Call("userUpdate", CampaignValues(properties));
}
void CampaignClient::Purchase(int quantity, const std::string& productId, double price,
                              const std::string& currency) {
  campaignService.Call("purchase", quantity, productId, price, currency);
}
void CampaignClient::GooglePlayPurchase(const std::string& productId, double price,
                                        const std::string& currency,
                                        const std::string& purchaseData,
                                        const std::string& signature) {
  // Purchase data and signature go on untouched: a Google Play signature covers the exact text, so
  // reformatting the data would make it fail to match.
  campaignService.Call("googlePlayPurchase", productId, price, currency, purchaseData, signature);
}

}  // namespace game
