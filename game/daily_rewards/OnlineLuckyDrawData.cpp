#include "game/daily_rewards/OnlineLuckyDrawData.h"

#include <nlohmann/json.hpp>

#include "engine/core/Letters.h"
#include "game/core/ConfigTable.h"
#include "game/core/KaltoNumbersUtils.h"
#include "game/core/online/OnlineParameter.h"
#include "game/progression/npsManager.h"

namespace game {
namespace {

const Json& At(const Json& block, const char* key) {
  static const Json none;
  return block.is_object() && block.contains(key) ? block[key] : none;
}
// Numbers come as numbers or as texts; what is there but no number counts as 0.
void ReadInt(int& value, const Json& block, const char* key) {
  if (const Json& found = At(block, key); !found.is_null())
    value = KaltoNumbersUtils::ToInt(TextOf(found));
}

OnlineLuckyItemData ReadItem(const Json& block) {
  OnlineLuckyItemData item;
  item.id = TextOf(At(block, "id"));
  item.chance = KaltoNumbersUtils::ToFloat(TextOf(At(block, "chance")));
  ReadInt(item.lowValue, block, "low");
  ReadInt(item.highValue, block, "high");
  for (const std::string& minutes : Split(TextOf(At(block, "duration")), '|'))
    if (!minutes.empty()) item.durationList.push_back(KaltoNumbersUtils::ToInt(minutes));
  const Json& data = At(block, "data");
  ReadInt(item.coinPercent, At(data, "coin"), "percent");
  ReadInt(item.coinBaseValue, At(data, "coin"), "base_value");
  ReadInt(item.energyLow, At(data, "energy"), "low");
  ReadInt(item.energyHigh, At(data, "energy"), "high");
  ReadInt(item.ticketLow, At(data, "ticket"), "low");
  ReadInt(item.ticketHigh, At(data, "ticket"), "high");
  return item;
}

}  // namespace

OnlineLuckyDrawData OnlineLuckyDrawData::Create() {
  OnlineLuckyDrawData data;
  const Json block = Parse(OnlineParameter::GetLuckyDrawData());
  data.UpdateParamByDict(block);
  data.npsEnable = engine::Lowercase(TextOf(At(block, "nps_open"))) == "on";
  data.onlineLuckyFreeData.UpdateParamByDict(At(block, "free_data"));
  ReadInt(data.onlineLuckyFreeData.freeCount, At(block, "free_data"), "free_count");
  ReadInt(data.everyDayCount, block, "every_day_count");
  ReadInt(data.newGameCount, block, "new_game_count");
  ReadInt(data.oldGameCount, block, "old_game_count");
  ReadInt(data.gameToZooCount, block, "game_to_zoo_count");
  for (const Json& item : At(block, "buff_data"))
    if (item.is_object()) data.luckyItemDict.emplace(TextOf(At(item, "id")), ReadItem(item));
  return data;
}

bool OnlineLuckyDrawData::IsEnable() const {
  return (npsEnable || !npsManager::IsActive()) && OnlineDataBase::IsEnable();
}
const OnlineLuckyItemData* OnlineLuckyDrawData::GetItemData(const std::string& id) const {
  const auto item = luckyItemDict.find(id);
  return item == luckyItemDict.end() ? nullptr : &item->second;
}

}  // namespace game
