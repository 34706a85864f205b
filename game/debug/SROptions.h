#pragma once
#include "game/Game.h"

namespace game {

// What a developer may change while the game runs.
class SROptions {
 public:
  static SROptions& Current() {
    static SROptions options;
    return options;
  }

  static void OpenConsole();  // for who works on the game

  // The grip of a ridden animal; it starts with what assets/run/Player.json says.
  float speedInfluence = 0, centeringExponent = 0, centeringSpeed = 0;
  bool useTouchDelta = false;  // steering by the touch's own movement and time
  bool IsInvincible = false;   // no crashes off an animal's back
  bool checkRequirement = true;  // off: the next node asks for coins only
};

}  // namespace game
