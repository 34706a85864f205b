/*
 * Fills the boss challenge's settings from parsed online text; text that is no JSON object leaves
 * the defaults.
 */
#include "game/live_events/SpecialBossOnlineData.h"

#include <nlohmann/json.hpp>

#include "engine/core/Letters.h"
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
  // A missing key means on; a present one must read "on" in any case. Checking contains first
  // matters, as a const lookup needs the key.
  isEnableAdPlay =
      !dictionary.contains("open_ad_play") || Lowercase(TextOf(dictionary["open_ad_play"])) == "on";
}

}  // namespace game
