#include "game/ads_analytics/RunDistenceAnalytic.h"

#include "engine/core/Log.h"

namespace game {

FIELDS(RunDistenceAnalytic)

void RunDistenceAnalytic::resetAttemptTime() {
  if (iAttemptTime < 0) iAttemptTime = 0;
}

void RunDistenceAnalytic::submitDistence(int) { NotBuilt("RunDistenceAnalytic::submitDistence"); }

}  // namespace game
