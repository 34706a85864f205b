#include "game/offers/DailyCount.h"

#include "game/core/EventTimer.h"

namespace game {

DailyCount::DailyCount(const std::string& dayKey, const std::string& countKey)
    : day_(dayKey, PersistenceType::Highest) {
  if (!countKey.empty())
    count_.emplace(countKey, PersistenceType::HighestAndLatest, Merged::ByLocalDay);
}

// A clock set back by a day gives nothing anew. One that was far ahead for a while must not close
// an offer until then.
int DailyCount::Today() const {
  const int ahead = day_.Value() - EventTimer::GetCurrentLocalDays();
  if (ahead < 0 || ahead > 1) return 0;
  return count_ ? count_->Value() : 1;
}

void DailyCount::Add() {
  const int count = Today() + 1;
  if (count == 1) day_.Reset();
  if (count_) count_->SetValue(count);
  day_.SetValue(EventTimer::GetCurrentLocalDays());
}

void DailyCount::Reset() {
  if (count_)
    count_->SetValue(0);
  else
    day_.Reset();
}

}  // namespace game
