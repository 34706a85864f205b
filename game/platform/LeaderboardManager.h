#pragma once
#include "game/core/Singleton.h"

namespace game {

// Reports distances to the shop's leaderboards.
class LeaderboardManager : public Singleton<LeaderboardManager> {
  COMPONENT(LeaderboardManager, Singleton<LeaderboardManager>)
};

}  // namespace game
