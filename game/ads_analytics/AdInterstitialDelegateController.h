#pragma once
#include "game/Game.h"
#include "game/platform/KaltoNxoConstants.h"  // AdEvent

namespace game {

// Hears what became of a full-screen advertisement.
class AdInterstitialDelegateController {
 public:
  void IniterstitialCallback(AdEvent adEvent);
};

}  // namespace game
