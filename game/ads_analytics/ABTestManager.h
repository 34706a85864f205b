#pragma once
#include <optional>
#include <string>
#include <vector>

#include "game/core/Singleton.h"
#include "game/core/online/OnlineABTestData.h"
#include "game/core/save/PersistentValue.h"

namespace game {

// Draws one of five groups for the player, once and for good, and says what is tested on them. The
// shares of the groups stand online.
class ABTestManager : public Singleton<ABTestManager> {
  COMPONENT(ABTestManager, Singleton<ABTestManager>)
 public:
  enum class FunLabelType { UNKNOWN, IAP, INTERSTITIAL, MISSION };
  enum ABGroupID { GroupA = 1, GroupB, GroupC, GroupD, GroupE, Unknown };

  static std::vector<std::string> GetABTestGroupList();  // the groups' names for the analytics
  bool IsAvailable() const { return abtestData && abtestData->enable; }
  std::string GetFunLabel() const;  // empty while there is no test

  void SetABTestGroup();                    // at the player's first touch
  CloudInt& ABGroup() { return _ABGroup; }  // 0: none yet
  bool IsGroup(int id) { return id == ABGroup().Value(); }
  // Answers by the labels alone, also while the test is off.
  bool IsSupportType(FunLabelType type) const;

 protected:
  void OnCreate() override;

 private:
  std::string GroupName();

  std::optional<OnlineABTestData> abtestData;
  std::vector<FunLabelType> funLabels;
  std::vector<int> percentages;  // running sums
  std::string currGroupName;
  int randomValue = 0;
  CloudInt _ABGroup{"ABGroup", PersistenceType::HighestAndLatest};
};

}  // namespace game
