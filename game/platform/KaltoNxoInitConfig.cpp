/*
 * Writes the start settings as the JSON text that the publisher's SDK expects, with the game type
 * as a number, so ONLINE becomes 1.
 */
#include "game/platform/KaltoNxoInitConfig.h"

#include <nlohmann/json.hpp>

namespace game {

std::string KaltoNxoInitConfig::toJson() const {
  // An unset value is written as null and its key stays, whereas a list that is set but empty is
  // written as [].
  const auto value = [](const auto& v) { return v ? Json(*v) : Json(); };
  return Json{{"appKey", AppKey},
              {"regionCode", RegionCode},
              {"gameType", GameType ? Json(static_cast<int>(*GameType)) : Json()},
              {"gaCustomDimensions01", value(GACustomDimensions01)},
              {"gaCustomDimensions02", value(GACustomDimensions02)},
              {"gaCustomDimensions03", value(GACustomDimensions03)},
              {"gaResourceCurrencies", value(GAResourceCurrencies)},
              {"gaResourceItemTypes", value(GAResourceItemTypes)},
              {"appsflyerCustomUserID", value(AppsflyerCustomUserId)}}
      .dump();
}

}  // namespace game
