#include "game/ads_analytics/AdVideoOnlineData.h"

#include <nlohmann/json.hpp>

#include "game/core/KaltoNumbersUtils.h"
#include "game/core/online/OnlineParameter.h"

namespace game {

void AdVideoOnlineData::Init() {
  const Json block = OnlineDataBase::Parse(OnlineParameter::GetAdVideoOptData());
  for (const auto& [name, part] : block.items()) {
    const auto type = Parse<AdvertLogicType>(name);
    if (!type || *type == AdvertLogicType::Unknown || part.is_null()) continue;
    _adVideoDict[*type] = OnlineDataBase::Create(part);
    if (*type == AdvertLogicType::breeding && part.is_object() && part.contains("reduce_time"))
      reduceBreedingTime = KaltoNumbersUtils::ToInt(TextOf(part["reduce_time"]));
  }
}

bool AdVideoOnlineData::IsEnable(AdvertLogicType type) const {
  const auto found = _adVideoDict.find(type);
  return found != _adVideoDict.end() && found->second.IsEnable();
}

}  // namespace game
