#include "game/ads_analytics/OnlineVideoRewardData.h"

#include <nlohmann/json.hpp>

#include "game/core/KaltoNumbersUtils.h"
#include "game/core/online/OnlineParameter.h"

namespace game {

void OnlineItemData::UpdateParamByDict(const Json& dictionary) {
  OnlineDataBase::UpdateParamByDict(dictionary);
  const OnlineDataBase& block = *this;
  _AdType =
      engine::Parse<AdvertLogicType>(TextOf(block["AdType"])).value_or(AdvertLogicType::Unknown);
  _noPlayVideoMaxTimes = KaltoNumbersUtils::ToInt(TextOf(block["max_times"]));
  _addMultiples = KaltoNumbersUtils::ToInt(TextOf(block["add_multiples"]));
  _noPlayVideoTimes.emplace("OnlineItemData_" + ToString(_AdType),
                            PersistenceType::HighestAndLatest);
}

void OnlineVideoRewardData::Init() {
  _onlineItemDatas.clear();
  textColors.clear();
  const Json block = Parse(OnlineParameter::GetVideoRewardData());
  if (!block.is_object()) return;
  UpdateParamByDict(block);
  for (const Json& part : (*this)["data"]) {
    if (!part.is_object()) continue;
    OnlineItemData item;
    item.UpdateParamByDict(part);
    const AdvertLogicType type = item.AdType();
    _onlineItemDatas.insert_or_assign(type, std::move(item));
  }
  for (const auto type : {AdvertLogicType::open_business, AdvertLogicType::double_coins})
    textColors[type] = "#FFC125";
}

bool OnlineVideoRewardData::IsCountTimes(AdvertLogicType type) const {
  const auto item = _onlineItemDatas.find(type);
  return IsEnable() && item != _onlineItemDatas.end() && item->second.IsEnable();
}
bool OnlineVideoRewardData::IsCanAddMultiples(AdvertLogicType type) const {
  return IsCountTimes(type) && _onlineItemDatas.at(type).IsDue();
}
int OnlineVideoRewardData::GetAddMultiples(AdvertLogicType type) const {
  const auto item = _onlineItemDatas.find(type);
  return item == _onlineItemDatas.end() ? 0 : item->second.addMultiples();
}
void OnlineVideoRewardData::AddNoPlayTime(AdvertLogicType type) {
  if (IsCountTimes(type)) ++_onlineItemDatas.at(type).noPlayVideoTimes();
}
void OnlineVideoRewardData::ClearNoPlayTime(AdvertLogicType type) {
  if (IsCountTimes(type)) _onlineItemDatas.at(type).noPlayVideoTimes() = 0;
}
std::string OnlineVideoRewardData::GetTextColor(AdvertLogicType type) const {
  const auto color = textColors.find(type);
  return color == textColors.end() ? "#FFFFFF" : color->second;
}

}  // namespace game
