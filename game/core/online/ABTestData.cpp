#include "game/core/online/ABTestData.h"

#include <strings.h>

namespace game {

ABTestGroupData::ABTestGroupData(const ConfigTable::Row& columns)
    : _funcPoint(columns[0]), _groupId(columns[1]), _groupName(columns[2]) {
  for (const std::string& entry : Split(columns[3], '|'))
    if (const auto pair = Split(entry, '_'); pair.size() > 1)
      _abTestFunctionDict[pair[0]] = strcasecmp(pair[1].c_str(), "on") == 0;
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
  for (const ConfigTable::Row& row : ConfigTable::Read("Kalto/Config/ABTestConfig"))
    if (row.size() >= 4 && !row[0].empty()) _abTestGroupDatas[row[0]].emplace_back(row);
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
