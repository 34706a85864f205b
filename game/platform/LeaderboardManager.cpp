#include "game/platform/LeaderboardManager.h"

#include "engine/core/Log.h"

namespace game {

FIELDS(LeaderboardManager)

void LeaderboardManager::UpdateScore(int, int64_t) { NotBuilt("LeaderboardManager::UpdateScore"); }

void LeaderboardManager::LeaderboardsOpen() {
  engine::NotBuilt("LeaderboardManager::LeaderboardsOpen");
}

}  // namespace game
