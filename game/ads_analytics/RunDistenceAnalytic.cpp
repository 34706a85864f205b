#include "game/ads_analytics/RunDistenceAnalytic.h"

namespace game {

FIELDS(RunDistenceAnalytic)

CloudInt& RunDistenceAnalytic::iAttemptTime() {
  if (!iAttemptTime_) iAttemptTime_.emplace("iAttemptTime", -1, PersistenceType::Latest);
  return *iAttemptTime_;
}

}  // namespace game
