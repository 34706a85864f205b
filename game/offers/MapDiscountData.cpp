#include "game/offers/MapDiscountData.h"

#include <nlohmann/json.hpp>

#include "game/core/KaltoNumbersUtils.h"

namespace game {

void OnlineMapDiscountData::UpdateParamByDict(const Json& dictionary) {
  OnlineDataBase::UpdateParamByDict(dictionary);
  if (!dictionary.is_object()) return;
  const auto read = [&](const char* key, float& hours) {
    if (dictionary.contains(key)) hours = KaltoNumbersUtils::ToFloat(TextOf(dictionary[key]));
  };
  read("discount_duration_hour", discountDurationHour);
  read("pay_push_hour", payNextPushDurHour);
  read("no_pay_trigger_hour", noPayNextTriggerDurHour);
  mapDiscountDisable.UpdateParamByDict(dictionary.value("map_discount_disable", Json()));
}

}  // namespace game
