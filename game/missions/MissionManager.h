#pragma once
#include <functional>
#include <limits>
#include <map>
#include <memory>
#include <string>
#include <vector>

#include "engine/core/Callbacks.h"
#include "engine/draw/Texture.h"
#include "game/airships/ZooAirshipType.h"
#include "game/core/Singleton.h"

namespace game {

class MissionControllerBase;
struct Mission;
struct MissionProgress;
enum class MissionTask : int;

// The way to the missions of each airship. The run tells it what happens; screens pay, replace and
// ask for missions here.
//
//   MissionManager.cpp     which missions there are, what a run did for them, what they pay
//   MissionIndicators.cpp  what the run shows: how long a jump or a ride is that one asks for
class MissionManager : public Singleton<MissionManager> {
  COMPONENT(MissionManager, Singleton<MissionManager>)
 public:
  ~MissionManager() override;
  void Initialise();                        // with the start
  void InitialiseBackwardsCompatibility();  // what old saves lack

  // Null if missing. With the node progression one controller serves both airships.
  MissionControllerBase* GetMissionController(ZooAirshipType type) const;
  MissionControllerBase* GetActiveMissionController() const;  // of the airship loaded last
  std::vector<MissionControllerBase*> GetMissionControllers() const;
  // What is said about the first airship's missions: who has another one too reads whose they are.
  static std::string OfFirstAirship(const std::string& sentence);

  // ---- new missions. Times in seconds.
  int GetMissionCooldown(int missionCount) const;
  int TimeTillNextMission() const;
  int TimeTillNextAdMission() const;
  MissionProgress* TryTrackingMission(int id);  // -1: any; null: no place or none left
  void RewardMission(int slotIdx);
  void AbandonMission(int slotIdx);
  void PostMissionRewards();
  // After a video, or for a payment in its place, which is taken only if a mission comes.
  void AdSuccessNewMission(bool isAdTrigger, const std::function<void()>& pay = nullptr);
  // If none fits, the old one stays.
  void AdSuccessReplaceMission(int slotIdx, bool isAdTrigger,
                               const std::function<void()>& pay = nullptr);
  Callbacks OnAdSuccessNewMission, OnAdSuccessReplaceMission;  // with the slot that it took

  static float GetRawMissionValue(int difficulty);  // coins, before rounding
  static int GetMinimumTourValueForMissions() { return 200; }

  // ---- the run
  void StartRun();  // it begins, or goes on after a revive
  void AddMissionProgress(MissionTask task, float amount);
  void ResetStreakMissions();  // a crash
  void EndRun();
  int TargetJumpDist() const { return targetJumpDist; }

  SpriteRef bossDifficultyIcon;
  int missionCooldown = 0;  // seconds between two missions

 protected:
  void OnUpdate() override;

 private:
  static constexpr int kNoJump = std::numeric_limits<int>::max();

  void Build(std::unique_ptr<MissionControllerBase> controller, ZooAirshipType type,
             const std::string& missionFile);
  void UIAddMissionProgress(MissionTask task);
  static int AskedJump(const Mission& mission);
  int GetDistForShowingJumpUI() const;  // the shortest one; kNoJump: none counts now
  void UpdateJumpDistance();
  Routine ShowRideLengthUI();
  static void HideIndicators();

  std::string missionFileRegular, missionFileSpace, missionFileCombined;
  int missionEarlyGameCooldown = 0, missionEarlyGameMax = 0;  // seconds, missions
  int missionAdCooldown = 0;                                  // seconds
  std::map<ZooAirshipType, std::unique_ptr<MissionControllerBase>> missionControllers;
  int targetJumpDist = kNoJump;  // metres that the next landing may count for
};

}  // namespace game
