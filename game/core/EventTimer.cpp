#include "game/core/EventTimer.h"

#include <algorithm>
#include <charconv>
#include <limits>

#include "engine/core/Clock.h"
#include "engine/core/Log.h"
#include "game/core/TimeManager.h"
#include "game/core/save/Cloud.h"
#include "game/core/save/PersistentValue.h"

namespace game {

FIELDS(EventTimer)

void EventTimer::StartEventTimer(const std::string& eventID, int startTimerXSecondsAgo, bool save) {
  CloudInt start(eventID, PersistenceType::Latest);
  start = GetCurrTime();
  start -= startTimerXSecondsAgo;  // a server may say anything
  if (save) Cloud::Provider().Storage.Save();
}

int EventTimer::TimeSinceEvent(const std::string& eventID) {
  const int64_t start = CloudInt(eventID, PersistenceType::Latest).Value();
  if (const int64_t passed = GetCurrTime() - start; passed >= 0)
    return static_cast<int>(std::min<int64_t>(passed, std::numeric_limits<int>::max()));
  StartEventTimer(eventID);
  return 0;
}

int EventTimer::GetCurrTime() { return static_cast<int>(Clock::UtcSeconds()); }
double EventTimer::GetCurrTimeMillisecond() { return ConvertToMillisecond(GetCurrentTimeDate()); }
DateTime EventTimer::GetCurrentTimeDate() { return DateTime::FromMicros(Clock::UtcMicros()); }
int EventTimer::GetCurrentDays(int startTimerXSecondsAgo) {
  return (GetCurrTime() + startTimerXSecondsAgo) / TimeManager::Day;
}
double EventTimer::ConvertToMillisecond(const DateTime& dateTime) {
  return static_cast<double>(dateTime.micros()) / 1000;
}
DateTime EventTimer::ConvertTimeCtamp(double unixTimeStamp) {
  return DateTime::FromSeconds(unixTimeStamp / 1000);
}

DateTime EventTimer::GetDateTime(const std::string& time, const std::string& timeFormat) {
  const auto date = DateTime::Parse(time, timeFormat);
  if (!date) Log::Error("\"{}\" is no date in the form {}", time, timeFormat);
  return date.value_or(DateTime());
}
int EventTimer::GetSeconds(const std::string& time, const std::string& timeFormat) {
  return static_cast<int>(std::clamp<double>(GetDateTime(time, timeFormat).seconds(), 0,
                                             std::numeric_limits<int>::max()));
}

std::string EventTimer::GetTimeStamp(double totalSeconds) {
  return std::to_string(static_cast<int64_t>(totalSeconds));
}
DateTime EventTimer::GetTime(const std::string& timeStamp) {
  int64_t seconds = 0;
  std::from_chars(timeStamp.data(), timeStamp.data() + timeStamp.size(), seconds);
  return DateTime::FromMicros((seconds + Clock::LocalOffsetMinutes() * 60) * 1000000);
}

int EventTimer::GetCurrTimeLocal() { return GetCurrTime() + Clock::LocalOffsetMinutes() * 60; }
DateTime EventTimer::GetCurrentTimeDateLocal() {
  return DateTime::FromMicros(Clock::UtcMicros() + Clock::LocalOffsetMinutes() * int64_t{60000000});
}
int EventTimer::GetCurrentLocalDays(int startTimerXSecondsAgo) {
  return (GetCurrTimeLocal() + startTimerXSecondsAgo) / TimeManager::Day;
}

}  // namespace game
