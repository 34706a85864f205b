#pragma once
#include "game/Game.h"

namespace game {

// What a developer may change while the game runs. Where they start is how the game is played.
class SROptions {
 public:
  static SROptions& Current() {
    static SROptions options;
    return options;
  }

  // How a ridden animal is steered: how much its own speed counts, and how it straightens out.
  float speedInfluence = 0.35f, centeringExponent = 1.5f, centeringSpeed = 1;
  bool useTouchDelta = false;  // steering by the touch's own movement and time
  bool IsInvincible = false;   // no crashes off an animal's back
};

}  // namespace game
