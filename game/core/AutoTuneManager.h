#pragma once
#include <string>

#include "game/airships/ZooAirshipType.h"
#include "game/core/Singleton.h"
#include "game/run/ActiveWorldState.h"
#include "game/run/Area.h"

namespace game {

// Values that fit the game to the device.
class AutoTuneManager : public Singleton<AutoTuneManager> {
  COMPONENT(AutoTuneManager, Singleton<AutoTuneManager>)
 public:
  void BeginGamePlaying(Area area);
  void BeginWorldLoading(const std::string& eventName, ZooAirshipType airship,
                         ActiveWorldState world);
  void EndWorldLoading();
  void BeginZooLoading();
  void EndZooLoading();
};

}  // namespace game
