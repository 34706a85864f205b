#pragma once
#include <string>
#include <vector>

#include "engine/core/Fields.h"
#include "game/Game.h"

namespace game {

// A row of "Kalto/Config/DailyGiftConfig": what the first, the second, ... video of a day brings.
// Both cells are "percent_least|badges": percent of the small coin pack, and how many at least.
struct DailyGiftRow {
  std::string id, rewardWithoutBadges, rewardWithBadges;
};
RECORD(DailyGiftRow, id, rewardWithoutBadges, rewardWithBadges)

class DailyGiftRewardData {
 public:
  // For players with badges, or for the others.
  static std::vector<DailyGiftRewardData> CreateList(bool useBadge);
  int GetCoins() const;
  int GetBadges() const { return badges; }
  bool Parse(const std::string& cell);  // false when it brings nothing

 private:
  float coinsRatio = 0;
  int coinsMin = 0, badges = 0;
};

}  // namespace game
