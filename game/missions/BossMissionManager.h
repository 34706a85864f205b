#pragma once
#include "game/core/Singleton.h"
#include "game/run/Area.h"

namespace game {

// The boss mission that is being played, if any.
class BossMissionManager : public Singleton<BossMissionManager> {
  COMPONENT(BossMissionManager, Singleton<BossMissionManager>)
 public:
  Area bossMissionWorld() const;
};

}  // namespace game
