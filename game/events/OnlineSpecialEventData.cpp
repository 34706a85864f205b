#include "game/events/OnlineSpecialEventData.h"

#include <nlohmann/json.hpp>

#include "engine/core/Letters.h"
#include "game/core/KaltoNumbersUtils.h"
#include "game/core/online/OnlineParameter.h"

namespace game {

static EventType EventNamed(const std::string& text) {
  for (const auto& [name, type] : EntriesOf<EventType>())
    if (Lowercase(std::string(name)) == Lowercase(text)) return static_cast<EventType>(type);
  return EventType::None;
}

OnlineSpecialEventData OnlineSpecialEventData::Create() {
  OnlineSpecialEventData data;
  data.UpdateParamByDict(Parse(OnlineParameter::GetSpecialEventData()));
  return data;
}

void OnlineSpecialEventData::UpdateParamByDict(const Json& dictionary) {
  if (!dictionary.is_object()) return;
  OnlineTimeDataBase::UpdateParamByDict(dictionary);
  if (dictionary.contains("event_type")) eventType = EventNamed(TextOf(dictionary["event_type"]));
  if (dictionary.contains("is_has_video"))
    isHasVideo = Lowercase(TextOf(dictionary["is_has_video"])) == "true";
}

std::string OnlineSpecialEventData::Season(const std::string& year) const {
  constexpr size_t kDigits = 4;
  const std::string name(ToString(eventType)), now = startTimeStr.substr(0, kDigits);
  const std::string first = name.substr(name.size() - std::min(name.size(), kDigits));
  return KaltoNumbersUtils::ToInt(now) > KaltoNumbersUtils::ToInt(first) ? now : year;
}

}  // namespace game
