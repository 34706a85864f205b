#pragma once
#include "game/core/Singleton.h"
#include "game/core/save/PersistentValue.h"

namespace game {

// The player's totals over all runs. The rooms where something happens add to them; the next save
// of the game carries them.
class StatsManager : public Singleton<StatsManager> {
  COMPONENT(StatsManager, Singleton<StatsManager>)
 public:
  CloudInt moneyEarned{"totalMoneyEarned", PersistenceType::Highest};
  CloudInt cratesSmashed{"totalCratesSmashed", PersistenceType::Highest};
  CloudInt obstaclesJumped{"totalObstaclesJumped", PersistenceType::Highest};
  CloudInt obstaclesSmashed{"totalObstaclesSmashed", PersistenceType::Highest};
  CloudInt animalsSmashed{"totalAnimalsSmashed", PersistenceType::Highest};
  CloudInt animalsEaten{"totalAnimalsEaten", PersistenceType::Highest};
  CloudInt coinsCollected{"totalCoinsCollected", PersistenceType::Highest};
  CloudInt jumpsLanded{"totalJumpsLanded", PersistenceType::Highest};
};

}  // namespace game
