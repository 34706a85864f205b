#pragma once
#include "game/missions/MissionControllerRegular.h"

namespace game {

// The missions of players with the node progression, for both airships: they come from the area of
// the last node, and later from others too. They pay coins and tickets for boosted runs.
class npsMissionControllerRegular : public MissionControllerRegular {
 public:
  std::shared_ptr<Mission> OnMissionReward(int slotIdx) override;
  int InitialSequenceOfMissions() const override { return initialSequenceOfMissions; }
  int MissionsSinceWorldUnlock() const override;  // throws: nodes don't count them
  void TrackRefreshMissions() override;
  void UpdateMissionDifficulty() override {}  // depends on each mission's area

 protected:
  const Mission* GetRandomMission() override;
  void TrackInitialMissions() override;

 private:
  void MissionFilter_SelectArea(Filter& filter);

  static constexpr int initialSequenceOfMissions = 11;
};

}  // namespace game
