#include "game/progression/OnlineNpsData.h"

#include <nlohmann/json.hpp>

#include "engine/core/Random.h"
#include "game/core/KaltoNumbersUtils.h"
#include "game/core/online/OnlineParameter.h"
#include "game/platform/KaltoDeviceID.h"

namespace game {

void OnlineNpsData::Init() { UpdateParamByDict(Parse(OnlineParameter::GetNpsData())); }

void OnlineNpsData::UpdateParamByDict(const Json& dictionary) {
  if (!dictionary.is_object()) return;
  OnlineDataBase::UpdateParamByDict(dictionary);
  const OnlineDataBase& block = *this;
  chance = KaltoNumbersUtils::ToInt(TextOf(block["chance"]), chance);
  debugDeviceId = TextOf(block["nps_device"]);
  isNpsTestDevice = debugDeviceId.find(KaltoDeviceID::GerDeviceID()) != std::string::npos;
  npsGroupDatas.clear();
  if (const Json& groups = block["abtest_group"]; groups.is_array())
    for (const Json& group : groups)
      if (group.is_object() && !group.empty())
        npsGroupDatas.push_back(
            {group.begin().key(), KaltoNumbersUtils::ToInt(TextOf(group.begin().value()))});
}

std::string OnlineNpsData::GetRandomGroupName() const {
  int rest = Random::Range(0, 100);
  for (const NPSGroupData& group : npsGroupDatas)
    if ((rest -= group.chance) <= 0) return group.groupName;
  return "";
}

}  // namespace game
