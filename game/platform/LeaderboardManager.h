#pragma once
#include <cstdint>

#include "game/core/Singleton.h"

namespace game {

// Reports distances to the shop's leaderboards.
class LeaderboardManager : public Singleton<LeaderboardManager> {
  COMPONENT(LeaderboardManager, Singleton<LeaderboardManager>)
 public:
  void LeaderboardsOpen();                     // the platform's own screen
  void UpdateScore(int mapID, int64_t score);  // mapID: the Area; metres
};

}  // namespace game
