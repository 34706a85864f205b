#pragma once
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "game/Game.h"
#include "game/airships/ZooAirshipType.h"
#include "game/core/save/PersistentValue.h"
#include "game/run/Area.h"

namespace game {

struct MissionProgress;

// The missions of one airship.
class MissionControllerBase {
 public:
  ZooAirshipType airshipOwnerType = ZooAirshipType::REGULAR;
  void TrackRefreshMissions();  // takes up missions for the free places
  int TrackedMissionCount() const;
  virtual int GetTrackedMissionCountForArea(Area area) const;  // of the set that an area waits for
  virtual int MissionsSinceWorldUnlock() const;                // completed in the newest world
  virtual float GetABTestMissionRequirementMultiplier() const;
  void RewardCompletedMissions();
  CloudInt& missionCount();                  // completed so far
  int difficultyMin = 0, difficultyMax = 0;  // of the next mission, 0 to 2
  virtual ~MissionControllerBase() = default;
  virtual void OnAreaChanged() {}  // the player has chosen another world
  std::vector<std::shared_ptr<MissionProgress>> trackedMissions;  // those that the player works on
  MissionProgress* TrackedBossMission() const;                    // null: the player fights no boss
  virtual std::string GetCloudKey() const;                        // begins the keys of saved values

 private:
  std::optional<CloudInt> missionCount_;
};

}  // namespace game
