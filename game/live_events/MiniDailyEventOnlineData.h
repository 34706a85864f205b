#pragma once
#include <string>
#include <vector>

#include "game/core/online/OnlineDataBase.h"
#include "game/run/Area.h"

namespace game {

// The block of a small event that comes for some hours: {"timeEvents": "2024122418&2024122506"}.
// Several such times stand between commas. Hours are those of UTC.
class MiniDailyEventOnlineData : public OnlineDataBase {
 public:
  static MiniDailyEventOnlineData Create(const std::string& text);
  bool IsOpenEvent() const { return GetOpenEventEndTime() > 0; }
  int GetOpenEventEndTime() const;  // 0: none is on

  std::string Text(const char* key) const { return TextOf((*this)[key]); }
  static Area AreaOf(const std::string& name);                // in any case; None: no world
  static int SecondsOf(const std::string& hour);              // "2024122418"; 0 for no text
  static std::vector<std::string> ListOf(std::string names);  // between commas, without blanks

 private:
  struct TimeEventStruct {
    int startTime, endTime;  // both belong to it
  };
  std::vector<TimeEventStruct> timeEvents;
};

}  // namespace game
