#pragma once
#include <string>

#include "game/core/DateTime.h"
#include "game/core/Singleton.h"

namespace game {

// The game's clock, and its named timers, which go on while the game is closed. Seconds and days
// are whole and count from 1970-01-01 00:00: of UTC, or, in the Local operations, of the player's
// clock.
class EventTimer : public Singleton<EventTimer> {
  COMPONENT(EventTimer, Singleton<EventTimer>)
 public:
  // None of these needs the component to stand in the scene.
  static void StartEventTimer(const std::string& eventID, int startTimerXSecondsAgo = 0,
                              bool save = true);
  // Since 1970 for a timer that was never started. A clock set back restarts it.
  static int TimeSinceEvent(const std::string& eventID);

  static int GetCurrTime();
  static double GetCurrTimeMillisecond();
  static DateTime GetCurrentTimeDate();
  static int GetCurrDays() { return GetCurrentDays(); }
  static int GetCurrentDays(int startTimerXSecondsAgo = 0);
  static double ConvertToMillisecond(const DateTime& dateTime);
  static DateTime ConvertTimeCtamp(double unixTimeStamp);  // milliseconds
  // A text that is no such date gives 1970 and an error in the log.
  static DateTime GetDateTime(const std::string& time, const std::string& timeFormat);
  static int GetSeconds(const std::string& time, const std::string& timeFormat);
  static std::string GetTimeStamp(double totalSeconds);
  static DateTime GetTime(const std::string& timeStamp);  // seconds of UTC to the player's clock

  static int GetCurrTimeLocal();
  static DateTime GetCurrentTimeDateLocal();
  static int GetSecondsLocal(const std::string& time, const std::string& timeFormat) {
    return GetSeconds(time, timeFormat);
  }
  static DateTime ConvertTimeCtampLocal(double unixTimeStamp) {
    return ConvertTimeCtamp(unixTimeStamp);
  }
  static int GetCurrentLocalDays(int startTimerXSecondsAgo = 0);
};

}  // namespace game
