#pragma once
#include <string>

#include "engine/core/Json.h"
#include "game/core/liveops/LiveOpsInitConfig.h"

namespace game {

// Sends signed questions and reports to the live operations. What comes back goes to
// LiveOpsDelegate, on the main thread.
class NetworkModuleHttp {
 public:
  explicit NetworkModuleHttp(LiveOpsInitConfig config) : config_(std::move(config)) {}

  void RequestLiveOpsData(const std::string& action, Json data);
  // One that AnalysisModule has signed.
  void SendCustomEventData(const std::string& action, const Json& payload);

  // Signs the program, the action and the time; of a report also what it says.
  static std::string Sign(const LiveOpsInitConfig& config, const std::string& action,
                          int64_t timestamp, const std::string& append = "");

 private:
  Json CreateRequest(const std::string& action) const;
  void Post(const std::string& action, const Json& body) const;

  LiveOpsInitConfig config_;
};

}  // namespace game
