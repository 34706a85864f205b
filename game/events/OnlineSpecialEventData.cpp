#include "game/events/OnlineSpecialEventData.h"

#include <nlohmann/json.hpp>

#include "engine/app/DataCheck.h"
#include "engine/core/Assets.h"
#include "engine/core/Letters.h"
#include "engine/core/Log.h"
#include "engine/scene/Templates.h"
#include "game/core/KaltoNumbersUtils.h"
#include "game/core/online/OnlineParameter.h"

namespace game {

static EventType EventNamed(const std::string& text) {
  for (const auto& [name, type] : EntriesOf<EventType>())
    if (Lowercase(std::string(name)) == Lowercase(text)) return static_cast<EventType>(type);
  return EventType::None;
}

// An event that the list lacks, or has without a template, would just not happen.
[[maybe_unused]] static const bool eventsChecked = DataCheck::AddCheck("seasonal events", [] {
  for (const auto& [name, type] : EntriesOf<EventType>())
    if (static_cast<EventType>(type) != EventType::None && !Templates::Exists("Events/" + name))
      Log::Error("Events: there is no template \"{}\" for the EventType", name);
  for (const std::string& path : Assets::List("Events", ".json"))
    if (const std::string name = path.substr(path.find('/') + 1);
        name.find_first_of("/.") == std::string::npos && !engine::Parse<EventType>(name))
      Log::Error("{}: is no EventType", path);
  for (const std::string& path : Assets::List("phone/profiles", ".json")) {
    const Json profile = Assets::ReadJson(path).value_or(Json::object());
    const Json block =
        profile.value("/onlineParameters/Special_Event_Data"_json_pointer, Json::object());
    std::vector<std::string> names{block.value("event_type", "")};
    if (!block.empty() && names[0].empty())
      Log::Error("{}: Special_Event_Data: names no event without \"event_type\"", path);
    for (const Json& season : profile.value("seasons", Json::array()))
      for (const Json& event : season.value("events", Json::array())) names.push_back(event);
    for (const std::string& name : names)
      if (!name.empty() && EventNamed(name) == EventType::None)
        Log::Error("{}: \"{}\" is no EventType", path, name);
  }
});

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
