#include "game/core/liveops/LiveOpsSDK.h"

#include <cmath>
#include <nlohmann/json.hpp>

#include "game/core/liveops/AnalysisModule.h"
#include "game/core/liveops/LiveOpsDelegate.h"
#include "game/core/liveops/NetworkModuleHttp.h"

namespace game {

using LiveOpsAction = LiveOpsConstants;

LiveOpsSDK& LiveOpsSDK::Instance() {
  static LiveOpsSDK instance;
  return instance;
}

void LiveOpsSDK::InitWithConfig(const LiveOpsInitConfig& config) {
  network_ = std::make_shared<NetworkModuleHttp>(config);
  analysis_ = std::make_shared<AnalysisModule>(config, network_);
}

void LiveOpsSDK::Request(const char* action, Json data) {
  if (network_) network_->RequestLiveOpsData(action, std::move(data));
}
void LiveOpsSDK::RequestNormalEventData() {
  Request(LiveOpsAction::ACTION_API_GET_ACTIVE_EVENT, Json::object());
}
void LiveOpsSDK::RequesPermanentEventData() {
  Request(LiveOpsAction::ACTION_API_GET_PERMANENT_EVENT, Json::object());
}
void LiveOpsSDK::RequestVipEventData(double totalMoney, bool roundUp) {
  Json data;
  data[LiveOpsAction::SEND_DATA_VIP_TOTAL_MONEY] =
      roundUp ? std::ceil(totalMoney) : std::nearbyint(totalMoney * 100) / 100;  // halves to even
  Request(LiveOpsAction::ACTION_API_GET_VIP_EVENT, std::move(data));
}

void LiveOpsSDK::SetNormalDelegate(ResultDelegate callback) {
  LiveOpsDelegate::SetLiveOpsDelegate(LiveOpsAction::ACTION_API_GET_ACTIVE_EVENT,
                                      std::move(callback));
}
void LiveOpsSDK::SetPermanentDelegate(ResultDelegate callback) {
  LiveOpsDelegate::SetLiveOpsDelegate(LiveOpsAction::ACTION_API_GET_PERMANENT_EVENT,
                                      std::move(callback));
}
void LiveOpsSDK::SetVipDelegate(ResultDelegate callback) {
  LiveOpsDelegate::SetLiveOpsDelegate(LiveOpsAction::ACTION_API_GET_VIP_EVENT, std::move(callback));
}

void LiveOpsSDK::LiveOpsIAPClickEvent(const std::string& eventId, const std::string& iapId,
                                      const std::string& /*requestId*/) {
  if (analysis_) analysis_->CustomEvent(LiveOpsAction::ACTION_API_CLICK_EVENT, eventId, iapId);
}
void LiveOpsSDK::LiveOpsIAPBuyEvent(const std::string& eventId, const std::string& iapId,
                                    const std::string& /*requestId*/) {
  if (analysis_) analysis_->CustomEvent(LiveOpsAction::ACTION_API_BUY_EVENT, eventId, iapId);
}

}  // namespace game
