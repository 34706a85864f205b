/*
 * Turns the online text into two thresholds kept one level apart: an open_level of 5 gives 5 with
 * the node progression and 4 without. Without that key, the defaults 2 and 1 stay.
 */
#include "game/ads_analytics/AdmixOnlineData.h"

#include <nlohmann/json.hpp>

#include "game/core/KaltoNumbersUtils.h"
#include "game/core/online/OnlineParameter.h"

namespace game {

AdmixOnlineData AdmixOnlineData::Create() {
  AdmixOnlineData data;
  data.Init(OnlineParameter::GetAdmixData());
  return data;
}

void AdmixOnlineData::Init(const std::string& text) {
  const Json block = Parse(text);
  UpdateParamByDict(block);
  if (!block.is_object() || !block.contains("open_level")) return;
  int level = KaltoNumbersUtils::ToInt(TextOf(block["open_level"]));
  if (level <= 0) level = openLevel;
  openNpsLevel = level;
  openLevel = level - 1;
}

}  // namespace game
