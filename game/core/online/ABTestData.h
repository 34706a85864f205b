#pragma once
#include <map>
#include <string>
#include <vector>

#include "engine/core/Fields.h"
#include "game/Game.h"

namespace game {

struct ABTestFunctionData {  // "Boost_off"
  std::string name;
  bool on = false;
};
RECORD(ABTestFunctionData, name, on)

// A line of Kalto/Config/ABTestConfig.
struct ABTestRow {
  std::string functionPoint, groupId, groupName;
  std::vector<ABTestFunctionData> functions;
};
RECORD(ABTestRow, functionPoint, groupId, groupName, functions)

// One group of a test: which functions its players have.
class ABTestGroupData {
 public:
  explicit ABTestGroupData(const ABTestRow& row);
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

// The groups of every test, as Kalto/Config/ABTestConfig lists them. A line without a function
// point doesn't count.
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
