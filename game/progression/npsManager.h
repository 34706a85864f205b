#pragma once
#include <map>
#include <memory>
#include <string>
#include <vector>

#include "engine/core/Fields.h"
#include "game/airships/ZooAirshipType.h"
#include "game/core/LazySprite.h"
#include "game/core/Singleton.h"
#include "game/core/save/PersistentValue.h"
#include "game/progression/npsNode.h"
#include "game/run/Area.h"
#include "game/run/kinds/GenusName.h"

namespace game {

class AnimalMeta;
class OnlineNpsData;
class npsUIProgression;

// Prices of some days after the first start.
struct DayRangeCostScale {
  int startDay = 0, endDay = 0;
  float costScale = 1;
};
RECORD(DayRangeCostScale, startDay, endDay, costScale)

// What lies about on an area's pages of the progression screen, by size.
struct AreaDecoration {
  Area area = Area::None;
  std::vector<LazySprite> tinyDecoration, mediumDecoration, largeDecoration;
};
RECORD(AreaDecoration, area, tinyDecoration, mediumDecoration, largeDecoration)

// The node progression: for some of the players one chain of nodes takes the place of the airships'
// levels. Each node opens an area, a kind of animal or rarer skins. The next one can be bought once
// some missions are done and some enclosures upgraded.
//
//   npsManager.cpp     which players have it, and what is unlocked
//   npsChain.cpp       how the chain is made, and how far a player is in it
//   npsUnlocking.cpp   the next node: what it asks for, what it costs, how it opens
class npsManager : public Singleton<npsManager> {
  COMPONENT(npsManager, Singleton<npsManager>)
 public:
  static constexpr int MISSION_COUNT = 3;    // that each node asks for
  static constexpr int ENCLOSURE_COUNT = 2;  // upgrades that each node adds to what is asked for

  // ---- which players have it
  static bool IsActive();                 // for this player
  static OnlineNpsData& onlineNpsData();  // read once in each run of the program
  std::string GetNpsABTestGroupId();      // for analytics, as it was when first asked

  void Initialise();          // with the start; before it nothing is unlocked
  void OnTutorialComplete();  // the animals of the lessons open the first node

  // ---- what is unlocked
  bool IsAreaUnlocked(Area area) const;
  bool IsAnimalUnlocked(GenusName genus) const;
  bool IsAnimalVariantUnlocked(const AnimalVariantMetaBase* variant) const;
  bool IsAirshipUnlocked(ZooAirshipType type) const;
  int GetAnimalUnlockNumber(const AnimalMeta* kind) const;  // 0: the first; -1: still locked
  int GetAnimalUnlockLevel(GenusName genus) const;          // of the node that brings it
  int NodesUntil(GenusName genus) const;                    // 0: it runs already, or never
  int GetAreaLevel(Area area) const;                        // its open kinds
  int GetMaxAreaLevel(Area area) const;
  std::vector<Area> unlockedAreas;  // both in their order
  std::vector<GenusName> unlockedAnimals;

  // ---- the chain
  std::vector<std::unique_ptr<npsNode>> nodes;
  npsNode* activeNode = nullptr;                      // the next to unlock; null: all are open
  npsNode* lastNode = nullptr;                        // the one before it
  int UnlockLevel() const { return npsUnlockLevel; }  // nodes that are open
  int UnlockLevelMax() const { return static_cast<int>(nodes.size()) - 1; }
  bool IsAtLevelMax() const;    // there is nothing left to unlock
  Area ActiveNodeArea() const;  // else the last node's, else none
  Area LastNodeArea() const;    // else the Savannah
  std::string GetNextStopString() const;
  void UnlockNode(npsNode* node);

  // ---- the next node
  void UnlockActiveNode(npsUIProgression* screen);  // pays nothing; the screen may be missing
  int GetUnlockCost() const;                        // coins
  bool UnlockRequirementsMet(bool checkCost) const;
  bool CheckRequirementsMissions() const;
  bool CheckRequirementsEnclosureUpgrades() const;
  void UpdateRequirements();
  void ValidateRequirements();
  // Since the last node was unlocked, and how many it takes.
  int RequirementMissionProgress() const;
  int RequirementMissionCount() const;
  int RequirementEnclosureProgress() const;
  int RequirementEnclosureCount() const;
  // In all, not only since then: finished missions, and upgrades.
  int CloudUnlockRequirementMissionTarget() const { return npsRequirementMissionTarget; }
  int CloudUnlockRequirementEnclosureTarget() const { return npsRequirementEnclosureTarget; }
  void DebugUnlockActiveNode(int addLevel);
  static void Debug_OpenNps();  // from the next start on

  // ---- the choice of an area is explained once
  bool ShowAreaTutorial() const { return unlockedAreas.size() >= 2 && !firstAreaSelected; }
  void CompleteAreaSelectTutorial();

  // ---- prices in coins
  std::vector<std::vector<int>> enclosureCosts;  // by its level, then by GetAnimalUnlockNumber
  std::vector<int> zooUpgradeCosts;              // by zoo level - 1
  std::vector<int> enclosureCostsUnified;        // by the upgrades that the zoo has
  std::vector<DayRangeCostScale> dayRangeCostScales;
  float crateValueMultiplier = 0;              // of an average visit's worth
  std::vector<float> missionValueMultipliers;  // the same, by a mission's difficulty

  // ---- the looks of the progression screen: the same numbers for the same place each time
  float GetRandomSeededValue(int index, int offset) const;  // 0 to 1
  int GetRandomSeededInt(int index, int offset) const;
  const AreaDecoration* DecorationOf(Area area) const;
  std::vector<LazySprite> nodeCampArt;  // of nodes that bring no new kind
  // Which pictures a page has already, so that its next places take others.
  int largeDecorationLastIndex = -1, mediumDecorationLastIndex = -1,
      mediumDecorationSecondLastIndex = -1;

 private:
  using Steps = std::map<GenusName, int>;  // skins that the chain has of each kind so far

  void ProcessEditorNodes();
  void ProcessEditorNodesLegacyProgression();
  void ProcessNextAnimalUnlock(npsUnlockNodeArray& block, Steps& steps);
  void ProcessNextSkinUnlock(npsUnlockNodeArray& block, Steps& steps);
  void ProcessEditorNode(const npsUnlockNode& wanted, Steps& steps);
  void ProcessLegacyNode(const npsUnlockNode& wanted);
  void AddNode(std::unique_ptr<npsNode> node);

  void ProcessNodes();
  void ValidateNodes();
  void OpenWhatWasPaid();
  void FindActiveNode();
  int CountInTurn() const;
  void OnAnimalUnlocked(GenusName genus);

  void ReadCosts();
  int EnclosureUpgrades(Area area) const;
  const npsNode* OpenActiveNode();
  void ReportUnlock() const;
  Routine UnlockSequence(Ref<npsUIProgression> screen, const npsNode* unlocked);
  Routine ShowOnAirship(const npsNode* unlocked);
  Routine UpgradeNotice(const npsNode* unlocked);

  bool unlockAllNodesByDefault = false;
  std::vector<npsUnlockNodeArray> areaUnlockNodes;
  std::vector<AreaDecoration> nodeAreaDecorations;
  // Texts below assets/.
  std::string decorationRandomValuesFile;  // numbers from 0 to 100
  std::string enclosureCostFile, enclosureCostLegacyFile, zooUpgradeCostFile,
      enclosureCostUnifiedFile;

  std::map<GenusName, std::vector<const AnimalVariantMetaBase*>> unlockedAnimalVariants;
  std::map<GenusName, int> animalUnlockLevels;
  std::vector<int> decorationRandomValues;
  bool unlockSequenceActive = false;

  CloudInt npsUnlockLevel{"npsUnlockLevel", PersistenceType::Highest};
  // Of those, the ones before the next node. Gifts open others early, on top of what was paid for.
  CloudInt npsOpenedInTurn{"npsOpenedInTurn", PersistenceType::Highest};
  // In all: when the last node was unlocked, and what the next one asks for. -1: not known yet.
  CloudInt npsRequirementMissionStart{"npsRequirementMissionStart", -1, PersistenceType::Latest},
      npsRequirementMissionTarget{"npsRequirementMissionTarget", -1, PersistenceType::Latest},
      npsRequirementEnclosureStart{"npsRequirementEnclosureStart", -1, PersistenceType::Latest},
      npsRequirementEnclosureTarget{"npsRequirementEnclosureTarget", -1, PersistenceType::Latest};
  CloudBool firstAreaSelected{"firstAreaSelected", PersistenceType::Latest};
  CloudString groupId{"Kalto_swrve_abtest_groupId", PersistenceType::Latest};
};

}  // namespace game
