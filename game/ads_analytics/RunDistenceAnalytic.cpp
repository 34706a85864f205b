#include "game/ads_analytics/RunDistenceAnalytic.h"

#include "engine/core/Log.h"

namespace game {

FIELDS(RunDistenceAnalytic)

CloudInt& RunDistenceAnalytic::iAttemptTime() {
  if (!iAttemptTime_) iAttemptTime_.emplace("iAttemptTime", -1, PersistenceType::Latest);
  return *iAttemptTime_;
}

void RunDistenceAnalytic::resetAttemptTime() {
  if (iAttemptTime().Value() < 0) iAttemptTime().SetValue(0);
}

void RunDistenceAnalytic::submitDistence(int) { NotBuilt("RunDistenceAnalytic::submitDistence"); }

}  // namespace game
