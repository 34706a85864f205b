#pragma once
#include "game/core/online/OnlineDataBase.h"

namespace game {

// A block whose feature runs from "start_time" to "end_time": a day, 20201225, which means its
// 00:00, or an hour of it, 2020122510. Both ends belong to the time.
class OnlineTimeDataBase : public OnlineDataBase {
 public:
  static OnlineTimeDataBase Create(const Json& dictionary);
  static OnlineTimeDataBase Create(const std::string& text);

  void UpdateParamByDict(const Json& dictionary) override;
  bool IsEnable() const override;
  virtual int GetRemindSeconds() const;  // until the end; negative afterwards

  int startSeconds() const { return startTimeSeconds; }
  int endSeconds() const { return endTimeSeconds; }
  int localStartSeconds() const { return localStartTimeSeconds; }
  int localEndSeconds() const { return localEndTimeSeconds; }

 protected:
  std::string startTimeStr, endTimeStr;
  int startTimeSeconds = 0, endTimeSeconds = 0;            // the texts read as UTC
  int localStartTimeSeconds = 0, localEndTimeSeconds = 0;  // and as the player's own time
  // UTC: it begins everywhere at the same moment. Local: at the same hour of the player's day.
  bool useLocalTime = false;

 private:
  int Now() const;
};

}  // namespace game
