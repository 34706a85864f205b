#pragma once
#include "game/core/Singleton.h"
#include "game/live_events/MediumEventsType.h"

namespace game {

// Tasks for a few days, with rewards on the way.
class MediumEventsManager : public Singleton<MediumEventsManager> {
  COMPONENT(MediumEventsManager, Singleton<MediumEventsManager>)
 public:
  bool IsCanPush(bool needSave);  // once a day
  Routine OnZooTransitionPush();
  void UpdateEventProgress(MediumEventsType eventType, int value, bool needSave);
};

}  // namespace game
