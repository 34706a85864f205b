#pragma once
#include "game/core/Singleton.h"

namespace game {

// What changes from day to day.
class DailyEventManager : public Singleton<DailyEventManager> {
  COMPONENT(DailyEventManager, Singleton<DailyEventManager>)
 public:
  void OnZooTransition();
};

}  // namespace game
