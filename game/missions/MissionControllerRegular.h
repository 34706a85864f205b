#pragma once
#include "game/missions/MissionControllerBase.h"

namespace game {

// The regular airship's missions come one after another, from the worlds that are open: harder ones
// as the player gets better, now and then one from an earlier world, and at times a boss. They pay
// coins.
class MissionControllerRegular : public MissionControllerBase {
 public:
  void Initialise(ZooAirshipType type, const std::string& missionFile) override;
  void LoadTrackedMissions() override;
  void TrackRefreshMissions() override;
  bool VerifyTrackedMission(const Mission& mission, bool& isComplete) override;
  void EndRun() override;
  std::shared_ptr<Mission> OnMissionReward(int slotIdx) override;
  void OnPostMissionRewards() override;
  std::string GetCloudKey() const override { return "mission"; }
  std::string GetCloudKey(int slotIdx) const override;
  int InitialSequenceOfMissions() const override { return initialSequenceOfMissions; }
  int MissionsSinceWorldUnlock() const override;
  float GetABTestMissionRequirementMultiplier() const override;

  virtual void UpdateMissionDifficulty();
  static int GetMissionsSinceAreaUnlocked(Area area);  // paid for this world

 protected:
  // Where the next mission is played, and how hard it may be, from 0 to 2. At first none is meant.
  struct Filter {
    Area area = Area::Savannah;
    int difficultyMin = 0, difficultyMax = -1;
    void SelectHardest() { difficultyMin = difficultyMax = 2; }
  };
  // As hard as suits the player, who has done so many missions of that world.
  static void MissionFilter_SelectDifficulty(Filter& filter, int missionsDone);
  // One that fits, or against a boss of that world.
  const Mission* PickMission(const Filter& filter) const;

  // So many missions of the newest world come before some from earlier ones, and from any.
  static constexpr int kAlwaysNewest = 40, kAnyArea = 90;

  const Mission* GetRandomMission() override;
  const Mission* GetNextBossMission() override;
  virtual void TrackInitialMissions();
  bool ABTestFreeMissionCheck();  // true: the player waits for missions
  bool MayTrackNow();
  bool IsStructureTracked(const Mission& mission) const;
  void Pay(const Mission& mission);  // and saves

  // Since one came from an earlier world.
  CloudInt missionsSinceThrowback{"missionsSinceThrowback", PersistenceType::HighestAndLatest};

 private:
  void PoolBossMissions();
  int GetMissionArea();

  int initialSequenceOfMissions = 5;
};

}  // namespace game
