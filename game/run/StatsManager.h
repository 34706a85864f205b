#pragma once
#include <optional>

#include "game/core/Singleton.h"
#include "game/core/save/PersistentValue.h"

namespace game {

// The player's totals over all runs. Whoever sees an event adds to them; the next save of the game
// carries them.
class StatsManager : public Singleton<StatsManager> {
  COMPONENT(StatsManager, Singleton<StatsManager>)
 public:
  CloudInt& moneyEarned() { return Get(0, "totalMoneyEarned"); }
  CloudInt& cratesSmashed() { return Get(1, "totalCratesSmashed"); }
  CloudInt& obstaclesJumped() { return Get(2, "totalObstaclesJumped"); }
  CloudInt& obstaclesSmashed() { return Get(3, "totalObstaclesSmashed"); }
  CloudInt& animalsSmashed() { return Get(4, "totalAnimalsSmashed"); }
  CloudInt& animalsEaten() { return Get(5, "totalAnimalsEaten"); }
  CloudInt& coinsCollected() { return Get(6, "totalCoinsCollected"); }
  CloudInt& jumpsLanded() { return Get(7, "totalJumpsLanded"); }

 private:
  CloudInt& Get(int number, const char* key) {
    auto& total = totals_[number];
    if (!total) total.emplace(key, PersistenceType::Highest);
    return *total;
  }
  std::optional<CloudInt> totals_[8];
};

}  // namespace game
