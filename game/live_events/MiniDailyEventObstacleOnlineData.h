#pragma once
#include <string>
#include <vector>

#include "game/core/online/OnlineDataBase.h"
#include "game/run/Area.h"

namespace game {

// Something odd that stands on the course for some days in place of an obstacle:
//   {"id": "cake", "start_time": "2024122400", "end_time": "2024122623", "map": "jungle,arctic",
//    "distance": 500, "priority": 0.5, "max": 2}
struct MiniDailyEventObstacleItemOnlineData {
  std::string id;  // in the table of obstacles
  int distance = 1000;
  float priority = 1;
  int startTime = 0, endTime = 0;  // seconds of UTC; both belong to it
  std::vector<Area> area;          // none: everywhere
  int max = 1;                     // in a run

  bool IsAvailable(Area world) const;
};

class MiniDailyEventObstacleOnlineData : public OnlineDataBase {
 public:
  static MiniDailyEventObstacleOnlineData Create(const std::string& text);
  float ratio = 0.5f;  // of the obstacles
  std::vector<MiniDailyEventObstacleItemOnlineData> list;
};

}  // namespace game
