#pragma once
#include <string>

#include "game/core/Singleton.h"

namespace game {

// Brings a new animal of the day and new offers of the trader, 24 hours after the last ones.
class DailyEventManager : public Singleton<DailyEventManager> {
  COMPONENT(DailyEventManager, Singleton<DailyEventManager>)
 public:
  static constexpr int UTC_DAY = 86400;  // seconds

  void OnZooTransition();
  void OnTimeElapsed();
  int GetTimeRemaining() const;  // seconds
  std::string GetTimeRemainingAsString() const;
};

}  // namespace game
