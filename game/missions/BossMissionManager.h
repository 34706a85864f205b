#pragma once
#include <map>
#include <string>
#include <vector>

#include "game/core/Singleton.h"
#include "game/core/save/PersistentValue.h"
#include "game/missions/BossMission.h"
#include "game/run/Area.h"

namespace game {

class AnimalVariantMetaBase;

// The bosses: when the next one is due, which it is, and the one that is being played.
class BossMissionManager : public Singleton<BossMissionManager> {
  COMPONENT(BossMissionManager, Singleton<BossMissionManager>)
 public:
  // ---- when, and which
  int MissionsTillNextBossMission() const;  // to be done before; 0: now
  int ChooseRandomBossMission();            // its id; -1: none fits the player
  static bool CheckMissionAvailability(const Mission& mission);
  bool BossMissionsAvailable() const;
  bool IsBossAnimal(const AnimalVariantMetaBase* variant) const;
  std::vector<AnimalVariantMetaBase*> GetBossAnimalList() const;

  // ---- the one that is being played. All but the first ask for one.
  bool bossMissionActivated() const;
  Area bossMissionWorld() const;
  int bossMissionLevelID() const;        // its place in the world's bossMissionLevels
  std::string startingAnimalId() const;  // empty: the player's own
  void ActivateBossMission();            // the one among the player's missions
  void DeactivateBossMission();

  std::vector<BossMission> bossMissions;
  CloudInt& bossMissionCount() { return bossMissionCount_; }  // won

  void setBossMissionSpace(int index, int space);  // for debugging
  void setDefaultBossionMissionSpace();

 protected:
  void OnCreate() override;

 private:
  const BossMission* Active() const;  // null: none

  // Missions before the first boss, between the first and the second, and so on; the last one
  // stays.
  std::vector<int> missionsBetweenEachBossMission;
  int bossMissionActiveNumber = -1;
  CloudInt bossMissionCount_{"bossMissionCount", PersistenceType::Highest};
  std::map<std::string, Ref<AnimalVariantMetaBase>> bossAnimalDict;
};

}  // namespace game
