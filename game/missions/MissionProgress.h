#pragma once
#include <memory>
#include <string>
#include <vector>

#include "game/missions/Mission.h"

namespace game {

struct BossMission;
class MissionControllerBase;

// A mission that the player works on, in one of the slots. This device keeps which one it is and
// how far the player has come.
struct MissionProgress {
  explicit MissionProgress(MissionControllerBase* controller) : baseMissionController(controller) {}

  void Load(int slotIdx);  // what the slot held when the game was closed
  void Initialise(int slotIdx, const Mission* mission);

  void StartRun();
  void AddMissionProgress(MissionTask task, float amount);
  bool ModifierCheck(MissionModifier& modifier);
  void ResetStreakProgress();
  void EndRun();

  void OnComplete();
  std::shared_ptr<Mission> OnReward();   // null: nothing to pay; the caller pays and saves
  std::shared_ptr<Mission> OnAbandon();  // null: the slot was empty
  void TakeUpAgain();                    // that one goes on where the player left it
  // Its animal runs in the herd more often while the player looks for it.
  void BoostSpawns(bool on) const;

  bool IsBossMission() const { return missionInstance && missionInstance->isBossMission(); }
  bool IsComplete() const {  // the slot is free
    return !missionInstance || missionInstance->status == MissionStatus::rewarded;
  }
  BossMission* BossMissionInstance() const;  // null for others, and once it is paid

  MissionControllerBase* baseMissionController;
  int slotIdx = -1;
  std::shared_ptr<Mission> missionInstance;  // its own copy; null: none
  std::vector<GenusName> animalsRidden;      // that counted, for missions that want different ones

 private:
  void TriggerProgressFlash() const;
  void Store(MissionStatus status);
  std::string Key(const char* field) const;
};

}  // namespace game
