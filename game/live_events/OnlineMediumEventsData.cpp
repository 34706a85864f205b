#include "game/live_events/OnlineMediumEventsData.h"

#include <algorithm>
#include <nlohmann/json.hpp>

#include "game/core/ConfigTable.h"
#include "game/core/KaltoNumbersUtils.h"

namespace game {

OnlineMediumEventsData OnlineMediumEventsData::Create(const std::string& block) {
  OnlineMediumEventsData data;
  data.UpdateParamByDict(Parse(block));
  for (const Json& entry : data["events"]) {
    if (!entry.is_object() || !entry.contains("event")) continue;
    const std::string text = TextOf(entry["event"]);
    const size_t sign = text.find('&');
    if (sign == std::string::npos) continue;
    auto event = std::find_if(data.events.begin(), data.events.end(),
                              [&](const Event& e) { return e.text == text; });
    if (event == data.events.end()) event = data.events.insert(event, Event{text});
    event->taskId = text.substr(0, sign);
    event->target = KaltoNumbersUtils::ToInt(text.substr(sign + 1));
    if (!entry.contains("rewards")) continue;
    event->rewards.clear();
    event->replaceRewards.clear();
    for (const std::string& item : Split(TextOf(entry["rewards"]), '&')) {
      const std::vector<std::string> parts = Split(item, '|');
      if (!parts[0].empty()) event->rewards.push_back(parts[0]);
      if (parts.size() == 2) event->replaceRewards.push_back(parts[1]);
    }
  }
  return data;
}

}  // namespace game
