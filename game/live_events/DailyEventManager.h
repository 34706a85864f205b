#pragma once
#include <string>

#include "game/core/Singleton.h"
#include "game/core/TimeManager.h"

namespace game {

// Brings a new animal of the day and new offers of the trader, 24 hours after the last ones.
class DailyEventManager : public Singleton<DailyEventManager> {
  COMPONENT(DailyEventManager, Singleton<DailyEventManager>)
 public:
  static constexpr int UTC_DAY = TimeManager::Day;

  void OnZooTransition();
  void OnTimeElapsed();
  int GetTimeRemaining() const;  // seconds
  std::string GetTimeRemainingAsString() const;
};

}  // namespace game
