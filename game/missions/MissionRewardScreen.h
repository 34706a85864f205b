#pragma once
#include "game/core/Singleton.h"

namespace game {

// Ticks off the missions that a run completed and pays for them.
class MissionRewardScreen : public Singleton<MissionRewardScreen> {
  COMPONENT(MissionRewardScreen, Singleton<MissionRewardScreen>)
 public:
  Routine ShowMissions(bool startDark);  // ends when the player goes on
  void Continue();
};

}  // namespace game
