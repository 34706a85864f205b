#pragma once
#include <optional>
#include <string>
#include <vector>

#include "game/core/Singleton.h"
#include "game/core/online/ABTestData.h"
#include "game/core/save/PersistentValue.h"

namespace game {

// What the next level of the zoo asks for while the older progression is being tested.
struct NPSLegacyProgressionUpgrade {
  std::string note;
  int cost = 0;  // coins
  int missionsRequired = 0;
  int enclosureUpgradesRequired = 0;
};
RECORD(NPSLegacyProgressionUpgrade, note, cost, missionsRequired, enclosureUpgradesRequired)

// The test of the node progression: new players are put into one of its groups, for good; everybody
// else plays as ever.
class ABTesting : public Singleton<ABTesting> {
  COMPONENT(ABTesting, Singleton<ABTesting>)
 public:
  std::vector<NPSLegacyProgressionUpgrade> NPSLegacyProgressionUpgrades;  // one a level of the zoo

  bool IsFunctionEnable(const std::string& funcPoint, const std::string& funcName);
  // Decided once in each run of the program.
  bool IsInNpsTest();  // see npsManager::IsActive
  bool DisableBoostedRun();
  bool UnifiedUpgradeCost();
  bool CheaperUnifiedUpgradeCost();
  bool NPSLegacyProgression();
  float CheaperUnifiedUpgradeCostScale() const { return cheaperUnifiedUpgradeCostScale; }

  std::string GetNpsLogicAbTestGroupId();                  // "999": in no group
  CloudString& AbTestgroupId() { return _abTestgroupId; }  // the same; empty until somebody asked
  const ABTestData& abTestData();
  const ABTestGroupData* activeGroupData() const { return _activeGroupData; }  // null for none
  int MissionRefreshTimer() const { return missionRefreshTimer; }              // seconds

 protected:
  void OnStart() override;

 private:
  void InitGroupData(const std::string& funcPoint);
  // `decision` becomes 1 when the player's group has the function, or when it lacks it.
  enum class If { Has, Lacks };
  bool Decide(std::optional<CloudInt>& decision, const char* key, If wanted, const char* function);
  void ReadRemoteSettings();

  float cheaperUnifiedUpgradeCostScale = 1;
  int missionRefreshTimer = 0;
  std::optional<ABTestData> _abTestData;
  const ABTestGroupData* _activeGroupData = nullptr;
  bool isGrouped = false;
  std::optional<CloudInt> _npsTestGroup, _abDisableBoostedRun, _abUnifiedUpgradeCost,
      _abCheaperUnifiedUpgradeCost, _abNPSLegacyProgression;
  CloudString _abTestgroupId{"kalto_swrve_nps_abtest_groupId", PersistenceType::Latest};
};

}  // namespace game
