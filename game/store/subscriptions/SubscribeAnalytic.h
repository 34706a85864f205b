#pragma once
#include <string>

#include "game/Game.h"

namespace game {

// Counts the periods that were paid for. The shop tells of a purchase only once; what renews is
// seen by its new end. Each counts as money spent, like any other purchase.
struct SubscribeAnalytic {
  static void AnalyticSubscrbeById(const std::string& subscribeId, double expiresTimeMs);
  // Weeks that have renewed and ended since the player was here last: each was paid for, too.
  static int MissedPeriods(const std::string& subscribeId, double expiresTimeMs);
};

}  // namespace game
