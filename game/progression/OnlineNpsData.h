#pragma once
#include <string>
#include <vector>

#include "game/core/online/OnlineDataBase.h"

namespace game {

struct NPSGroupData {
  std::string groupName;
  int chance = 0;  // percent
};

// How new players are shared out among the groups of the node progression's test: {"open": "on",
// "abtest_group": [{"NPS": 30}, {"Classic": 70}]}.
class OnlineNpsData : public OnlineDataBase {
 public:
  void Init();  // as it stands online now
  void UpdateParamByDict(const Json& dictionary) override;

  std::string GetRandomGroupName() const;  // empty when the draw falls past the last group
  bool IsNpsTestDevice() const { return IsEnable() && isNpsTestDevice; }
  int GetNpsChance() const { return IsEnable() ? chance : -1; }

 private:
  int chance = 0;  // percent
  std::string debugDeviceId;
  bool isNpsTestDevice = false;  // this phone is one of those
  std::vector<NPSGroupData> npsGroupDatas;
};

}  // namespace game
