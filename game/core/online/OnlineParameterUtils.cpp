#include "game/core/online/OnlineParameterUtils.h"

#include <algorithm>

#include "game/core/ConfigTable.h"
#include "game/core/KaltoLocalization.h"
#include "game/core/KaltoNumbersUtils.h"
#include "game/core/online/OnlineParameter.h"

namespace game {

std::vector<std::string> OnlineParameterUtils::StringToAnyTypeArray(const std::string& text,
                                                                    char separator) {
  return text.empty() ? std::vector<std::string>() : Split(text, separator);
}

bool OnlineParameterUtils::GetEnableParam(const std::string& key) {
  const std::string text = OnlineParameter::StringParams(key);
  const auto shops = StringToAnyTypeArray(text, '_');
  return text == "all" ||
         std::find(shops.begin(), shops.end(), KaltoLocalization::ChannelCode()) != shops.end();
}

int OnlineParameterUtils::GetEnableParamValue(const std::string& key) {
  for (const std::string& shop : StringToAnyTypeArray(OnlineParameter::StringParams(key), '_'))
    if (const auto pair = Split(shop, '=');
        pair.size() > 1 && pair[0] == KaltoLocalization::ChannelCode())
      return KaltoNumbersUtils::ToInt(pair[1]);
  return 0;
}

std::string OnlineParameterUtils::GetParamWithChannel(const std::string& key,
                                                      const std::string& channel) {
  const std::string all = OnlineParameter::StringParams(key);
  if (all == "null") return "";  // switched off for every shop
  const std::string own = OnlineParameter::StringParams(key + "_" + channel);
  return own.empty() ? all : own;
}

}  // namespace game
