#include "game/offers/DailyCount.h"

#include "game/core/EventTimer.h"

namespace game {

DailyCount::DailyCount(const std::string& dayKey, const std::string& countKey)
    : day_(dayKey, PersistenceType::Highest) {
  if (!countKey.empty()) count_.emplace(countKey, PersistenceType::HighestAndLatest);
}

// A clock set back gives nothing anew.
int DailyCount::Today() const {
  if (day_.Value() < EventTimer::GetCurrentLocalDays()) return 0;
  return count_ ? count_->Value() : 1;
}

void DailyCount::Add() {
  if (count_) count_->SetValue(Today() + 1);
  day_.SetValue(EventTimer::GetCurrentLocalDays());
}

void DailyCount::Reset() {
  if (count_)
    count_->SetValue(0);
  else
    day_.Reset();
}

}  // namespace game
