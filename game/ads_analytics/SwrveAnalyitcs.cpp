#include "game/ads_analytics/SwrveAnalyitcs.h"

#include <algorithm>
#include <utility>

#include "engine/app/Device.h"
#include "engine/core/Localisation.h"
#include "engine/core/Log.h"
#include "engine/scene/World.h"
#include "game/ads_analytics/CampaignClient.h"
#include "game/ads_analytics/CustomAnalyticUtils.h"
#include "game/ads_analytics/SwrveDeepLinks.h"
#include "game/ads_analytics/SwrvePushNotificationListener.h"
#include "game/ads_analytics/SwrveUserProperty.h"
#include "game/core/KaltoLocalization.h"
#include "game/core/liveops/LiveOpsUtils.h"
#include "game/core/save/KaltoPrefs.h"
#include "game/platform/KaltoDeviceID.h"
#include "game/platform/KaltoNxoIAPReceipt.h"
#include "game/platform/KaltoNxoProductData.h"
#include "game/platform/ServiceSettings.h"
#include "game/progression/ABTesting.h"
#include "game/progression/OnlineNpsData.h"
#include "game/progression/npsManager.h"
#include "game/store/VipManager.h"

namespace game {

FIELDS(SwrveAnalyitcs)

void SwrveAnalyitcs::OnCreate() {
  KaltoSingleton::OnCreate();
  World::Create("SwrvePrefab", object())->Add<CampaignClient>();
}

void SwrveAnalyitcs::Init() {
  const auto self = Instance();
  if (std::exchange(self->isInit, true)) return;
  const ServiceSettings& services = ServiceSettings::Get();
  const AppKeyConfig& account =
      KaltoLocalization::IsChinaChannel() ? services.campaignsInChina : services.campaigns;
  self->object()->Add<SwrveDeepLinks>();
  self->object()->Add<SwrvePushNotificationListener>();
  self->GetInChildren<CampaignClient>()->Start(account.productionAppId, account.productionAppKey,
                                               *self, "OnAction", "OnOpenedFromPushNotification");
}
bool SwrveAnalyitcs::IsInit() { return InstanceExists() && Instance()->isInit; }

void SwrveAnalyitcs::CustomEvent(const std::string& eventId, const Payload& payload) {
  CampaignClient::Event(eventId, payload);
}
void SwrveAnalyitcs::CustomEventNew(const std::string& eventId, Payload payload) {
  payload.erase("");  // a detail without a name
  AddUserInfo(payload);
  CampaignClient::Event(eventId, payload);
}
void SwrveAnalyitcs::CustomEventNew(const std::string& eventId, const std::string& payloadKey,
                                    const std::string& payloadValue) {
  CustomEventNew(eventId, Payload{{payloadKey, payloadValue}});
}
void SwrveAnalyitcs::UserUpdate(const Payload& properties) {
  if (!properties.empty()) CampaignClient::UserUpdate(properties);
}

void SwrveAnalyitcs::Iap(const KaltoNxoProductData& product, const KaltoNxoIAPReceipt& receipt) {
  if (product.productId.empty()) return;
  if (KaltoLocalization::IsChinaChannel())
    CampaignClient::Purchase(1, product.productId, product.price, product.currency);
  else if (!receipt.purchaseData.empty() && !receipt.signature.empty())
    CampaignClient::GooglePlayPurchase(receipt.channelProductId, product.price, product.currency,
                                       receipt.purchaseData, receipt.signature);
}

SwrveCustomUserProperty& SwrveAnalyitcs::swrveCustomUserProperty() {
  const auto self = Instance();
  if (self->counted.insert(KaltoPrefs::UserId()).second) self->properties.Create();
  return self->properties;
}

// ---- what is known of the player

// Some of it only the game's scene knows.
template <class Manager>
static bool IsHere() {
  return Manager::InstanceExists() || World::FindFirst<Manager>();
}

void SwrveAnalyitcs::AddUserInfo(Payload& payload) {
  for (const auto& [key, value] : Instance()->DeviceInfo()) payload[key] = value;
  payload["level"] = std::to_string(CustomAnalyticUtils::GetLevel());
  payload["device_language"] = Device::systemLanguage();
  payload["game_language"] = Localisation::code();
  if (IsHere<VipManager>())
    payload["vip_level"] = std::to_string(VipManager::Instance()->vipUserData.GetCurrentVipLevel());
  payload["game_day"] = std::to_string(SwrveCustomUserProperty::GetAppStartDayCount());
  if (IsHere<npsManager>())
    payload[SwrveUserProperty::NPS_ABTEST] = npsManager::Instance()->GetNpsABTestGroupId();
  payload[SwrveUserProperty::CHANNEL] = KaltoLocalization::ChannelCode();
  if (npsManager::onlineNpsData().IsEnable())
    payload[SwrveUserProperty::NPS_ABTEST_V2] = ABTesting::Instance()->GetNpsLogicAbTestGroupId();
}

const SwrveAnalyitcs::Payload& SwrveAnalyitcs::DeviceInfo() {
  if (!deviceInfo.empty()) return deviceInfo;
  const auto orUnknown = [](const char* key, const std::string& text) {
    if (text.empty()) return std::string("unknown");
    Log::Info("{} : {}", key, text);
    return text;
  };
  constexpr const char *kName = "sim_operator_name", *kCountry = "sim_operator_country_code";
  deviceInfo = {{"idfa", KaltoDeviceID::GerDeviceID()},
                {"app_version", Device::version()},
                {"os", "Android"},
                {"os_version", Device::operatingSystem()},
                {"device_model", GetDeviceModel()},
                {kName, orUnknown(kName, LiveOpsUtils::GetSimOperatorName())},
                {kCountry, orUnknown(kCountry, LiveOpsUtils::GetIsoCountryCode())}};
  return deviceInfo;
}

std::string SwrveAnalyitcs::GetDeviceModel() {
  const std::string model = Device::model();
  return model.empty() ? "unknown" : model;
}

// ---- moments at which a campaign may begin

void SwrveAnalyitcs::TrigerDeeplink(const std::string& id) {
  if (!id.empty()) CustomEventNew(id);
}
void SwrveAnalyitcs::DelayTrigerDeeplink(const std::string& id) {
  std::deque<std::string>& queue = Instance()->trigerQueue;
  if (!id.empty() && std::find(queue.begin(), queue.end(), id) == queue.end()) queue.push_back(id);
}
void SwrveAnalyitcs::DelayExecuteTrigerDeeplink() {
  const std::deque<std::string> waiting = std::exchange(Instance()->trigerQueue, {});
  if (!waiting.empty()) TrigerDeeplink(waiting.front());
}

}  // namespace game
