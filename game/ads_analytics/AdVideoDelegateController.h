#pragma once
#include <functional>
#include <string>

#include "game/Game.h"
#include "game/daily_rewards/LuckyDrawAdType.h"
#include "game/platform/KaltoNxoConstants.h"  // AdEvent

namespace game {

using AdEventDelegate = std::function<void(AdEvent result)>;
using AdFinishedDelegate = std::function<void()>;  // pays what the video was watched for

// Waits for the end of the rewarded video that is on the screen. First the place that showed it
// hears how it went, then the player is told why there is nothing, or is paid.
class AdVideoDelegateController {
 public:
  enum class AdWarrningType { NotReady, Error, NotFinish };

  // The next result is theirs, and nobody else's. Either may be missing.
  void Expect(AdEventDelegate callback, AdFinishedDelegate finished);
  void RewardVideoCallback(AdEvent adEvent);
  // Nobody waits any longer. Services need not say that a video has begun: its end still pays.
  void GiveUp();
  static void ShowAdWarrningAlert(AdWarrningType type);

  // ---- the places
  void HandleAdEvents_DoublePassengers(AdEvent adEvent);
  void HandleAdEvents_RefreshMission(AdEvent adEvent);
  void HandleAdEvents_NewMission(AdEvent adEvent);
  void HandleAdEvents_ReplaceMission(AdEvent adEvent);
  void HandleAdEvents_Revive(AdEvent adEvent);  // ends the run, whatever became of the video
  void HandleAdEvents_EndRunDoubleCoins(AdEvent adEvent);
  void HandleAdEvents_EndRunDoublePresents(AdEvent adEvent);
  void HandleAdEvents_EndRunDoubleBossPresents(AdEvent adEvent);
  void HandleAdEvents_LuckyDraw(LuckyDrawAdType type, AdEvent adEvent);
  void HandleAdEvents_SpecialEventMission(const std::string& mission, AdEvent adEvent);
  void HandleAdEvents_CutdownBreedingTime(AdEvent adEvent);
  void HandleAdEvents_CutdownEndGameBreedTime(AdEvent adEvent);
  void HandleAdEvents_LassoGetTryTimes(AdEvent adEvent);
  // Features that pay by themselves.
  static void ShowAdComplete(AdEvent adEvent, const std::function<void()>& failedCallBack);

 private:
  AdEventDelegate adEventCallback;
  AdFinishedDelegate adFinishedCallback;
};

// Counts an advertisement that was seen, and tells the services: "video_success", say.
void ReportAdvertSeen(const char* what);

}  // namespace game
