#pragma once
#include <functional>
#include <memory>
#include <string>

#include "engine/core/Json.h"
#include "game/core/liveops/LiveOpsInitConfig.h"

namespace game {

class AnalysisModule;
class NetworkModuleHttp;

// The game's client of the live operations: asks for the events that run, and tells what players
// looked at and bought. Without network it answers as the service did last time.
//
//   NetworkModuleHttp  signs and sends
//   LiveOpsDelegate    hands the answers on, and keeps them for the next time
//   AnalysisModule     keeps reports until the service has them
class LiveOpsSDK {
 public:
  // `data` is the event, or null. A question is first answered with Waiting.
  using ResultDelegate = std::function<void(LiveOpsEvent status, const Json& data)>;

  static LiveOpsSDK& Instance();
  void InitWithConfig(const LiveOpsInitConfig& config);  // before it nothing is asked or told

  void RequestNormalEventData();
  void RequesPermanentEventData();
  void RequestVipEventData(double totalMoney, bool roundUp);  // what the player has spent
  void SetNormalDelegate(ResultDelegate callback);
  void SetPermanentDelegate(ResultDelegate callback);
  void SetVipDelegate(ResultDelegate callback);

  void LiveOpsIAPClickEvent(const std::string& eventId, const std::string& iapId,
                            const std::string& requestId = "");
  void LiveOpsIAPBuyEvent(const std::string& eventId, const std::string& iapId,
                          const std::string& requestId = "");

  AnalysisModule* analysisModule() const { return analysis_.get(); }

 private:
  void Request(const char* action, Json data);

  std::shared_ptr<NetworkModuleHttp> network_;
  std::shared_ptr<AnalysisModule> analysis_;
};

}  // namespace game
