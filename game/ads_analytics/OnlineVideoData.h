#pragma once
#include "engine/core/Names.h"
#include "game/Game.h"

namespace game {

// What a rewarded video can be watched for.
NAMED_ENUM(OnlineVideoType, Unknown, new_mission, replace_mission, double_coins, double_presents,
           revive)

// Which rewarded videos are offered, and how often.
class OnlineVideoData {
 public:
  bool playAdAfterRun = false;  // a revive was given for a video that is still to come
  bool reviveAdPlayed = false, reviveAdButtonActive = false;
  bool IsEnableType(OnlineVideoType type) const;
  int GetNewMissionIntervalTime() const;  // seconds
};

}  // namespace game
