#include "game/live_events/MiniDailyEventOnlineData.h"

#include <algorithm>
#include <nlohmann/json.hpp>

#include "engine/core/Letters.h"
#include "game/core/ConfigTable.h"
#include "game/core/EventTimer.h"

namespace game {

MiniDailyEventOnlineData MiniDailyEventOnlineData::Create(const std::string& text) {
  MiniDailyEventOnlineData data;
  data.UpdateParamByDict(Parse(text));
  for (const std::string& time : ListOf(data.Text("timeEvents")))
    if (const auto ends = Split(time, '&'); ends.size() == 2)
      data.timeEvents.push_back({SecondsOf(ends[0]), SecondsOf(ends[1])});
  return data;
}

int MiniDailyEventOnlineData::GetOpenEventEndTime() const {
  if (!IsEnable()) return 0;
  const int now = EventTimer::GetCurrTime();
  const auto open = std::find_if(timeEvents.begin(), timeEvents.end(), [=](const auto& time) {
    return time.startTime <= now && now <= time.endTime;
  });
  return open == timeEvents.end() ? 0 : open->endTime;
}

Area MiniDailyEventOnlineData::AreaOf(const std::string& name) {
  for (const auto& [area, number] : EntriesOf<Area>())
    if (Lowercase(std::string(area)) == Lowercase(name)) return static_cast<Area>(number);
  return Area::None;
}
int MiniDailyEventOnlineData::SecondsOf(const std::string& hour) {
  return hour.empty() ? 0 : EventTimer::GetSecondsLocal(hour, "yyyyMMddHH");
}
std::vector<std::string> MiniDailyEventOnlineData::ListOf(std::string names) {
  const std::string wide = "，";
  for (size_t at; (at = names.find(wide)) != std::string::npos;)
    names.replace(at, wide.size(), 1, ',');
  std::erase(names, ' ');
  std::vector<std::string> list = Split(names, ',');
  std::erase(list, "");
  return list;
}

}  // namespace game
