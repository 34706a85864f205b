#include "game/platform/LeaderboardManager.h"

#include <algorithm>

#include "game/core/Table.h"
#include "game/platform/KaltoNxoLeaderboard.h"

namespace game {

FIELDS(LeaderboardManager)

static constexpr const char* kLeaderboards = "Kalto/Config/LeaderboardConfig";
[[maybe_unused]] static const bool leaderboardsChecked =
    CheckTable<LeaderboardModel>(kLeaderboards) &&
    DataCheck::AddNames("platform", {"platforms"}, [] {
      return std::vector<std::string>{"Android", "IOS"};
    });

void LeaderboardManager::OnCreate() {
  LeaderboardList = ReadTable<LeaderboardModel>(kLeaderboards);
}

void LeaderboardManager::UpdateScore(int mapID, int64_t score) {
  if (mapID < 1 || score <= 0) return;
  for (const LeaderboardModel& model : LeaderboardList)
    if (static_cast<int>(model.mapID) == mapID) return UpdateScore(model, score);
}
void LeaderboardManager::UpdateScore(const LeaderboardModel& model, int64_t score) {
  if (std::count(model.platforms.begin(), model.platforms.end(), "Android"))
    KaltoNxoLeaderboard::updateScore(model.androidId, score);
}
void LeaderboardManager::LeaderboardsOpen() { KaltoNxoLeaderboard::leaderboardsOpen(); }

}  // namespace game
