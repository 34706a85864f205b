#pragma once
#include "game/missions/MissionControllerBase.h"

namespace game {

// The space airship's missions come in threes. All three together earn an upgrade, and no coins.
// Each world keeps its own three while the player is elsewhere.
class MissionControllerSpace : public MissionControllerBase {
 public:
  void TrackRefreshMissions() override;
  int GetTrackedMissionCountForArea(Area area) const override;
  int TotalMissionCount() override;
  bool VerifyTrackedMission(const Mission& mission, bool& isComplete) override;
  void EndRun() override;
  std::shared_ptr<Mission> OnMissionReward(int slotIdx) override;
  void OnPostMissionRewards() override;
  void OnAreaChanged() override;
  std::string GetCloudKey() const override { return GetAreaCloudKey(GetMissionArea()); }
  std::string GetCloudKey(int slotIdx) const override {
    return GetAreaCloudKey(GetMissionArea(), slotIdx);
  }

  Area GetMissionArea() const;  // None: no world is chosen
  static std::string GetAreaCloudKey(Area area);
  static std::string GetAreaCloudKey(Area area, int slotIdx);
  void UpdateMissionDifficulty();

 protected:
  const Mission* GetRandomMission() override;
  // What is done of a set still counts.
  const Mission* GetReplacement() override { return GetRandomMission(); }

 private:
  bool IsNew(const Mission& mission) const;
  void PaySet();
};

}  // namespace game
