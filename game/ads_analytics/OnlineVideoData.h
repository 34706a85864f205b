#pragma once
#include <vector>

#include "engine/core/Names.h"
#include "game/Game.h"

namespace game {

// What a rewarded video can be watched for.
NAMED_ENUM(OnlineVideoType, Unknown, new_mission, replace_mission, double_coins, double_presents,
           revive)

struct OnlineVideoItemData {
  OnlineVideoType type = OnlineVideoType::Unknown;
  bool enable = false;
  int intervalTime = -1;  // seconds from one to the next; -1: none
  int limitCount = -1;    // -1: as many as the player likes
};

// Which rewarded videos are offered, and how often: the online block "VideoData".
class OnlineVideoData {
 public:
  void Init();
  bool IsEnableType(OnlineVideoType type) const;
  int GetNewMissionIntervalTime() const;                                      // seconds
  const OnlineVideoItemData* GetOnlineVideoData(OnlineVideoType type) const;  // or null

  // ---- the present run
  bool playAdAfterRun = false;  // a revive was given for a video that is still to come
  bool reviveAdButtonActive = false, reviveAdPlayed = false;  // it was offered, and taken

 private:
  std::vector<OnlineVideoItemData> videoDataList;
};

}  // namespace game
