#pragma once
#include <string>

#include "engine/core/Json.h"
#include "game/Game.h"

namespace game {

// A subscription that runs.
struct KaltoNxoSubscriptionInfo {
  std::string uniformProductId, channelProductId;  // the game's, and the shop's own
  double expiresTime = 0, purchaseDateMs = 0;      // milliseconds since 1970
  bool autoRenewing = false;

  static KaltoNxoSubscriptionInfo Create(const Json& answer);
};

}  // namespace game
