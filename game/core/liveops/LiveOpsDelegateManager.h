#pragma once
#include <string>

#include "engine/core/Json.h"
#include "game/core/Singleton.h"
#include "game/core/liveops/LiveOpsConstants.h"

namespace game {

// Tells the client of the live operations which program asks, and hands the answers to
// LiveOpsManager.
class LiveOpsDelegateManager : public KaltoSingleton<LiveOpsDelegateManager> {
  COMPONENT(LiveOpsDelegateManager, KaltoSingleton<LiveOpsDelegateManager>)
 public:
  static void Init();                   // once in each run of the program
  static std::string GetCountryCode();  // "GP-EN"

  void OnReceiveNormalEventsDeleagate(LiveOpsEvent status, const Json& data);
  void OnReceivePermanentEventsDeleagate(LiveOpsEvent status, const Json& data);
  void OnReceiveVipEventsDeleagate(LiveOpsEvent status, const Json& data);

 private:
  bool isInit = false;
};

}  // namespace game
