#pragma once
#include "game/airships/ZooAirshipType.h"
#include "game/core/Singleton.h"
#include "game/missions/MissionControllerBase.h"

namespace game {

// The way to the missions of each airship.
class MissionManager : public Singleton<MissionManager> {
  COMPONENT(MissionManager, Singleton<MissionManager>)
 public:
  int missionCooldown = 0;  // seconds between two missions
  MissionControllerBase* GetMissionController(ZooAirshipType type) const;  // null if missing
};

}  // namespace game
