#include "game/core/online/ABTestData.h"

#include "game/core/Table.h"

namespace game {

[[maybe_unused]] static const bool testGroupsChecked =
    CheckTable<ABTestRow>("Kalto/Config/ABTestConfig");

ABTestGroupData::ABTestGroupData(const ABTestRow& row)
    : _funcPoint(row.functionPoint), _groupId(row.groupId), _groupName(row.groupName) {
  for (const ABTestFunctionData& function : row.functions)
    _abTestFunctionDict[function.name] = function.on;
}

bool ABTestGroupData::IsEmpey() const {
  return _groupId.empty() || _groupName.empty() || _abTestFunctionDict.empty();
}

bool ABTestGroupData::IsFunctionEnable(const std::string& funcPoint,
                                       const std::string& funcName) const {
  const auto function = _abTestFunctionDict.find(funcName);
  return funcPoint == _funcPoint && function != _abTestFunctionDict.end() && function->second;
}

ABTestData::ABTestData() {
  for (const ABTestRow& row : ReadTable<ABTestRow>("Kalto/Config/ABTestConfig"))
    if (!row.functionPoint.empty()) _abTestGroupDatas[row.functionPoint].emplace_back(row);
}

const ABTestGroupData* ABTestData::GetABTestGroupData(const std::string& funcPoint,
                                                      const std::string& groupName) const {
  const auto groups = _abTestGroupDatas.find(funcPoint);
  if (groups == _abTestGroupDatas.end()) return nullptr;
  for (const ABTestGroupData& group : groups->second)
    if (group.IsGroup(groupName)) return &group;
  return nullptr;
}

}  // namespace game
