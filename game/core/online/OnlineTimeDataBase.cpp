#include "game/core/online/OnlineTimeDataBase.h"

#include <nlohmann/json.hpp>

#include "game/core/EventTimer.h"

namespace game {

OnlineTimeDataBase OnlineTimeDataBase::Create(const Json& dictionary) {
  OnlineTimeDataBase data;
  data.UpdateParamByDict(dictionary);
  return data;
}
OnlineTimeDataBase OnlineTimeDataBase::Create(const std::string& text) {
  return Create(Parse(text));
}

void OnlineTimeDataBase::UpdateParamByDict(const Json& dictionary) {
  if (!dictionary.is_object()) return;
  OnlineDataBase::UpdateParamByDict(dictionary);
  const auto read = [&](const char* key, std::string& text, int& utc, int& local) {
    if (!dictionary.contains(key)) return;
    text = TextOf(dictionary[key]);
    const char* format = text.size() == 8 ? "yyyyMMdd" : "yyyyMMddHH";
    utc = EventTimer::GetSeconds(text, format);
    local = EventTimer::GetSecondsLocal(text, format);
  };
  read("start_time", startTimeStr, startTimeSeconds, localStartTimeSeconds);
  read("end_time", endTimeStr, endTimeSeconds, localEndTimeSeconds);
}

int OnlineTimeDataBase::Now() const {
  return useLocalTime ? EventTimer::GetCurrTimeLocal() : EventTimer::GetCurrTime();
}

bool OnlineTimeDataBase::IsEnable() const {
  const int now = Now();
  return OnlineDataBase::IsEnable() &&
         (useLocalTime ? localStartTimeSeconds <= now && now <= localEndTimeSeconds
                       : startTimeSeconds <= now && now <= endTimeSeconds);
}

int OnlineTimeDataBase::GetRemindSeconds() const {
  return (useLocalTime ? localEndTimeSeconds : endTimeSeconds) - Now();
}

}  // namespace game
