#pragma once
#include <cstdint>
#include <string>
#include <vector>

#include "engine/core/Fields.h"
#include "game/core/Singleton.h"
#include "game/run/Area.h"

namespace game {

// One leaderboard a world: a line of Kalto/Config/LeaderboardConfig.
struct LeaderboardModel {
  int leaderboardId = 0;
  Area mapID = Area::None;
  std::vector<std::string> platforms;  // "Android", "IOS"
  std::string androidId, iosId;        // as the shops call it
};
RECORD(LeaderboardModel, leaderboardId, mapID, platforms, androidId, iosId)

// Reports distances to the shop's leaderboards.
class LeaderboardManager : public Singleton<LeaderboardManager> {
  COMPONENT(LeaderboardManager, Singleton<LeaderboardManager>)
 public:
  void LeaderboardsOpen();                     // the platform's own screen
  void UpdateScore(int mapID, int64_t score);  // mapID: the Area; metres

 protected:
  void OnCreate() override;

 private:
  static void UpdateScore(const LeaderboardModel& model, int64_t score);
  std::vector<LeaderboardModel> LeaderboardList;
};

}  // namespace game
