#pragma once
#include <map>

#include "engine/core/Names.h"
#include "game/Game.h"

namespace game {

// When an advertisement may lie in a panel.
NAMED_ENUM(NativeAdTrigger, MissionUI, GamePause, GameRetry, GameEnd)

// Which of those moments the publisher uses, and how often: the online block "NativeAdData".
class OnlineNativeAdData {
 public:
  void Init();
  bool enable() const { return _enable; }
  bool IsTriggerNativeAd(NativeAdTrigger adTrigger) const;
  bool NativeAdIsAvailable() const { return CheckNativeAdIntervalTime(); }
  bool CheckNativeAdIntervalTime() const;  // the last one is long enough ago
  static void StartkNativeAdIntervalTime();

 private:
  bool _enable = false;
  std::map<NativeAdTrigger, bool> moments_;
  int _secondsTimeInterval = 120;
};

}  // namespace game
