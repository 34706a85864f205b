#pragma once
#include <vector>

#include "game/airships/ZooAirshipType.h"
#include "game/core/Singleton.h"
#include "game/missions/MissionControllerBase.h"
#include "game/missions/MissionTask.h"

namespace game {

// The way to the missions of each airship.
class MissionManager : public Singleton<MissionManager> {
  COMPONENT(MissionManager, Singleton<MissionManager>)
 public:
  void InitialiseBackwardsCompatibility();  // what old saves lack
  void Initialise();                        // with the start
  std::vector<MissionControllerBase*> GetMissionControllers() const;
  static float GetRawMissionValue(int difficulty);  // coins, before rounding
  MissionProgress* TryTrackingMission(int id);      // -1: any; null: no place or none left
  int TimeTillNextMission() const;                  // seconds
  void AddMissionProgress(MissionTask task, float progress);
  int missionCooldown = 0;  // seconds between two missions
  MissionControllerBase* GetMissionController(ZooAirshipType type) const;  // null if missing
  void StartRun();  // a run begins, or goes on after a revive
  MissionControllerBase* GetActiveMissionController() const;  // of the airship loaded last
  void EndRun();
  void RewardMission(int slotIdx);
  void ResetStreakMissions();
};

}  // namespace game
