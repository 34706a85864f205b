#pragma once
#include "game/core/Singleton.h"
#include "game/run/Area.h"

namespace game {

// Values that fit the game to the device.
class AutoTuneManager : public Singleton<AutoTuneManager> {
  COMPONENT(AutoTuneManager, Singleton<AutoTuneManager>)
 public:
  void BeginGamePlaying(Area area);
};

}  // namespace game
