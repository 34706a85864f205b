#include "game/live_events/MiniDailyEventObstacleOnlineData.h"

#include <algorithm>
#include <nlohmann/json.hpp>

#include "game/core/EventTimer.h"
#include "game/core/KaltoNumbersUtils.h"
#include "game/live_events/MiniDailyEventOnlineData.h"

namespace game {

bool MiniDailyEventObstacleItemOnlineData::IsAvailable(Area world) const {
  const int now = EventTimer::GetCurrTime();
  return startTime <= now && now <= endTime &&
         (area.empty() || std::find(area.begin(), area.end(), world) != area.end());
}

MiniDailyEventObstacleOnlineData MiniDailyEventObstacleOnlineData::Create(const std::string& text) {
  MiniDailyEventObstacleOnlineData data;
  data.UpdateParamByDict(Parse(text));
  using Block = MiniDailyEventOnlineData;
  data.ratio = KaltoNumbersUtils::ToFloat(TextOf(data["ratio"]), data.ratio);
  for (const Json& entry : data["list"]) {
    if (!entry.is_object()) continue;
    const auto textOf = [&](const char* key) {
      return entry.contains(key) ? TextOf(entry[key]) : std::string();
    };
    auto& item = data.list.emplace_back();
    item.id = textOf("id");
    item.startTime = Block::SecondsOf(textOf("start_time"));
    item.endTime = Block::SecondsOf(textOf("end_time"));
    item.distance = KaltoNumbersUtils::ToInt(textOf("distance"), item.distance);
    item.max = KaltoNumbersUtils::ToInt(textOf("max"), item.max);
    item.priority = KaltoNumbersUtils::ToFloat(textOf("priority"), item.priority);
    for (const std::string& name : Block::ListOf(textOf("map"))) {
      if (name == "all") {
        item.area.clear();
        break;
      }
      if (const Area world = Block::AreaOf(name); world != Area::None) item.area.push_back(world);
    }
  }
  return data;
}

}  // namespace game
