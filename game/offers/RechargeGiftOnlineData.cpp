#include "game/offers/RechargeGiftOnlineData.h"

#include <fmt/format.h>

#include <nlohmann/json.hpp>

#include "game/core/ConfigTable.h"
#include "game/core/KaltoNumbersUtils.h"

namespace game {

void RechargeGiftOnlineData::UpdateParamByDict(const Json& dictionary) {
  OnlineTimeDataBase::UpdateParamByDict(dictionary);
  if (!dictionary.is_object()) return;
  dateValue = startTimeStr + "+" + endTimeStr;
  rewardList.clear();
  if (const Json& entries = (*this)["data"]; entries.is_array())
    for (const Json& entry : entries)
      if (std::string text = TextOf(entry); !text.empty()) rewardList.push_back(std::move(text));

  // "4.99", or "4.99-JPY600": other money, another price.
  const std::vector<std::string> prices = Split(TextOf((*this)["price"]), '-');
  price = KaltoNumbersUtils::ToDouble(prices[0]);
  if (prices.size() < 2 || prices[1].size() < 4) return;
  specialCurrency = prices[1].substr(0, 3);
  specialPrice = KaltoNumbersUtils::ToDouble(prices[1].substr(3));
}

std::string RechargeGiftOnlineData::GetSaveValue() const {
  return fmt::format("{}/{}/{}/{}/{}/{}", startTimeStr, endTimeStr, Region, IsOpen ? "on" : "off",
                     price, fmt::join(rewardList, "="));
}

RechargeGiftOnlineData RechargeGiftOnlineData::LoadFormData(const std::string& saved) {
  RechargeGiftOnlineData window;
  std::vector<std::string> parts = Split(saved, '/');
  if (parts.size() < 5) return window;
  parts.resize(6);
  window.UpdateParamByDict({{"start_time", parts[0]},
                            {"end_time", parts[1]},
                            {"region", parts[2]},
                            {"open", parts[3]},
                            {"price", parts[4]},
                            {"data", Split(parts[5], '=')}});
  return window;
}

}  // namespace game
