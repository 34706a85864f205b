#include "game/offers/CustomPackageOnlineData.h"

#include <algorithm>
#include <nlohmann/json.hpp>

#include "game/core/ConfigTable.h"
#include "game/core/KaltoNumbersUtils.h"

namespace game {

static std::string WithoutSpaces(const std::string& text) {
  const size_t first = text.find_first_not_of(" \t\r\n");
  return first == std::string::npos
             ? ""
             : text.substr(first, text.find_last_not_of(" \t\r\n") + 1 - first);
}

// "a|b, c": a choice of a and b, and another one of c alone.
static std::vector<std::vector<std::string>> Choices(const std::string& text) {
  std::vector<std::vector<std::string>> choices;
  for (const std::string& slot : Split(text, ',')) {
    std::vector<std::string>& options = choices.emplace_back();
    for (const std::string& piece : Split(slot, '|'))
      if (std::string option = WithoutSpaces(piece);
          std::find(options.begin(), options.end(), option) == options.end())
        options.push_back(std::move(option));
  }
  return choices;
}

void CustomPackageOnlineData::UpdateParamByDict(const Json& dictionary) {
  OnlineTimeDataBase::UpdateParamByDict(dictionary);
  id = TextOf((*this)["id"]);
  items.clear();
  for (const Json& entry : (*this)["items"]) {
    if (!entry.is_object() || !entry.contains("availables")) continue;
    CustomPackageItemOnlineData item;
    item.productId = TextOf(entry, "product_id");
    item.purchaseLimit = KaltoNumbersUtils::ToInt(TextOf(entry, "limit"), item.purchaseLimit);
    item.fixedReward = TextOf(entry, "fixed_reward");
    item.availableRewards = Choices(TextOf(entry["availables"]));
    if (!item.productId.empty() && !item.fixedReward.empty()) items.push_back(std::move(item));
  }
}

}  // namespace game
