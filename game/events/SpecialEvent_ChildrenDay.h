#pragma once
#include "engine/core/Math.h"
#include "game/events/SpecialEventBase.h"

namespace game {

// A present that can be had on one day of the player's clock. Days are written 20270601, or
// 0601 when they come every year.
class ChildrenDayDateInfo {
 public:
  enum class Day { CurrentDay, TheDayBefore, TheNextDay };

  Day WhichDay() const;
  int SecondsUntil() const;  // negative once it has begun
  bool IsUnLocked() const { return WhichDay() != Day::TheNextDay; }
  bool IsExpired() const { return WhichDay() == Day::TheDayBefore; }
  bool IsAcquired() const;
  bool Acquire() const;                  // saves; false: the player has it, or the day is another
  CloudBool StartGameDisplayed() const;  // the window has been open on its day

  std::string rewardId, date;

 private:
  std::string Key() const { return "specialEventReward_" + rewardId + "_" + date; }
};
RECORD(ChildrenDayDateInfo, rewardId, date)

// Has a present for each of its days. It can be seen before it starts.
class SpecialEvent_ChildrenDay : public SpecialEventBase {
  COMPONENT(SpecialEvent_ChildrenDay, SpecialEventBase)
 public:
  void Initialise() override;
  bool IsEventUnlocked() const override;
  bool IsEventStarted() const override;
  int endDateTimeSecond() const override;  // with its last present
  bool HasPresent() const override;
  void CheckStartGameUIToShow() override;
  void ShowMenuUI() override;
  const ChildrenDayDateInfo* GetChildrenInfo(const std::string& rewardId) const;  // null: none
  static std::string WrongDay(const SpecialEvent_ChildrenDay& event);  // for the data check

 private:
  const ChildrenDayDateInfo* Today() const;  // null: no present has this day
  std::vector<ChildrenDayDateInfo> dateInfo;
  std::string showTime, startTime;  // first days of the player's clock
};

}  // namespace game
