#include "game/live_events/SpecialBossOnlineData.h"

#include <nlohmann/json.hpp>

#include "game/core/online/OnlineParameter.h"

namespace game {

SpecialBossOnlineData SpecialBossOnlineData::Create() {
  SpecialBossOnlineData data;
  data.UpdateParamByDict(Parse(OnlineParameter::GetSpecialBossData()));
  return data;
}

void SpecialBossOnlineData::UpdateParamByDict(const Json& dictionary) {
  if (!dictionary.is_object()) return;
  OnlineTimeDataBase::UpdateParamByDict(dictionary);
  const std::string word = TextOf((*this)["open_ad_play"]);
  isEnableAdPlay =
      !dictionary.contains("open_ad_play") || word == "on" || word == "On" || word == "ON";
}

}  // namespace game
