#pragma once
#include <deque>
#include <map>
#include <memory>
#include <string>

#include "game/core/liveops/LiveOpsInitConfig.h"

namespace game {

class NetworkModuleHttp;

// Tells the live operations what players look at and buy. A report is kept in a file until the
// service has said that it has it; what is left there is sent again after the next start, one by
// one as answers show that the service is there.
class AnalysisModule {
 public:
  AnalysisModule(LiveOpsInitConfig config, std::shared_ptr<NetworkModuleHttp> network);

  void CustomEvent(const std::string& action, const std::string& eventId, const std::string& iapId);
  void CheckAndCommitData();  // the service is there
  void OnReceiveAnalysisetDeleagate(const std::string& answer);

  static std::string FileName();

 private:
  void Save() const;

  LiveOpsInitConfig config_;
  std::shared_ptr<NetworkModuleHttp> network_;
  std::map<std::string, std::string> analysisData_;  // by request id, as JSON texts
  std::deque<std::string> resendQueue_;              // left from earlier runs of the program
};

}  // namespace game
