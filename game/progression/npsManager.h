#pragma once
#include <vector>

#include "engine/core/Fields.h"
#include "game/airships/ZooAirshipType.h"
#include "game/core/Singleton.h"
#include "game/run/Area.h"
#include "game/run/kinds/GenusName.h"

namespace game {

class AnimalVariantMetaBase;
class AnimalMeta;
class OnlineNpsData;

// Prices of some days after the first start.
struct DayRangeCostScale {
  int startDay = 0, endDay = 0;
  float costScale = 1;
};
RECORD(DayRangeCostScale, startDay, endDay, costScale)

// The node progression: another way to unlock worlds and animals, for some of the players.
class npsManager : public Singleton<npsManager> {
  COMPONENT(npsManager, Singleton<npsManager>)
 public:
  void Initialise();
  void OnTutorialComplete();                         // the first nodes open
  bool UnlockRequirementsMet(bool checkCost) const;  // of the next node
  bool IsAreaUnlocked(Area area) const;
  static bool IsActive();                    // for this player
  static std::string GetNpsABTestGroupId();  // "1": it is; for reports
  static OnlineNpsData& onlineNpsData();     // read once in each run of the program
  bool IsAnimalUnlocked(GenusName genus) const;
  int GetAreaLevel(Area area) const;
  bool IsAnimalVariantUnlocked(const AnimalVariantMetaBase* variant) const;

  int GetAnimalUnlockNumber(const AnimalMeta* kind) const;  // 0: the first; -1: still locked
  int UnlockLevel() const;                                  // nodes that were unlocked
  bool IsAtLevelMax() const;
  bool IsAirshipUnlocked(ZooAirshipType type) const;
  Area ActiveArea() const;                 // of the next node; None: all are unlocked
  bool CheckRequirementsMissions() const;  // of the next node
  bool CheckRequirementsEnclosureUpgrades() const;
  int CloudUnlockRequirementMissionTarget() const;
  int CloudUnlockRequirementEnclosureTarget() const;
  Area LastNodeArea() const;
  Area LastArea() const;                   // of the last node; None: there is none yet
  std::vector<GenusName> unlockedAnimals;  // in their order

  // Coins, for GetAnimalUnlockNumber + 1 and the like.
  std::vector<std::vector<int>> enclosureCosts;  // by enclosure level, then animal level - 1
  std::vector<int> zooUpgradeCosts;              // by zoo level - 1
  std::vector<int> enclosureCostsUnified;        // by the upgrades that the zoo has
  std::vector<DayRangeCostScale> dayRangeCostScales;

  float crateValueMultiplier = 0;              // of an average visit's worth
  std::vector<float> missionValueMultipliers;  // the same, by a mission's difficulty
};

}  // namespace game
