#pragma once
#include <map>
#include <string>
#include <vector>

#include "game/core/ConfigTable.h"

namespace game {

// One group of a test: which functions its players have.
class ABTestGroupData {
 public:
  explicit ABTestGroupData(const ConfigTable::Row& columns);
  const std::string& groupId() const { return _groupId; }
  bool IsGroup(const std::string& idOrName) const {
    return idOrName == _groupId || idOrName == _groupName;
  }
  bool IsEmpey() const;  // says nothing about its players
  bool IsFunctionEnable(const std::string& funcPoint, const std::string& funcName) const;

 private:
  std::string _funcPoint, _groupId, _groupName;
  std::map<std::string, bool> _abTestFunctionDict;
};

// The groups of every test, as Kalto/Config/ABTestConfig lists them: function point, group id,
// group name and functions, "NPS_on|Boost_off". A line that lacks one doesn't count.
class ABTestData {
 public:
  ABTestData();
  bool IsEmpey() const { return _abTestGroupDatas.empty(); }
  // The first of that function point with this id or name; null when there is none.
  const ABTestGroupData* GetABTestGroupData(const std::string& funcPoint,
                                            const std::string& groupName) const;

 private:
  std::map<std::string, std::vector<ABTestGroupData>> _abTestGroupDatas;  // by function point
};

}  // namespace game
