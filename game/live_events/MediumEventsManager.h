#pragma once
#include "game/core/Singleton.h"

namespace game {

// Tasks for a few days, with rewards on the way.
class MediumEventsManager : public Singleton<MediumEventsManager> {
  COMPONENT(MediumEventsManager, Singleton<MediumEventsManager>)
};

}  // namespace game
