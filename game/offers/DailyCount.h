#pragma once
#include <optional>
#include <string>

#include "game/core/save/PersistentValue.h"

namespace game {

// How often something has happened today, by the player's clock. Saved with the progress.
class DailyCount {
 public:
  // Without a key for the count only the day is kept: it has happened, or it has not.
  explicit DailyCount(const std::string& dayKey, const std::string& countKey = "");
  int Today() const;
  void Add();    // the caller saves
  void Reset();  // as on a new day

 private:
  CloudInt day_;  // of the last time
  std::optional<CloudInt> count_;
};

}  // namespace game
