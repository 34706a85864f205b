#pragma once
#include <string>

#include "game/core/liveops/LiveOpsSDK.h"

namespace game {

enum class NetworkResult { Successed, Failed, Waiting };

// Where the service's answers come in. Each goes to the callback of its action, those to reports go
// to AnalysisModule. The last good answer of each action is kept on the phone and stands in when
// the service cannot be reached.
class LiveOpsDelegate {
 public:
  static constexpr const char* LIVE_OPS_CACHE_KEY = "LIVE_OPS_CACHE_KEY_";  // and the action

  static void SetLiveOpsDelegate(const std::string& action, LiveOpsSDK::ResultDelegate callback);
  static void OnReceiveDataDeleagate(NetworkResult result, const std::string& text,
                                     const std::string& action);
};

}  // namespace game
