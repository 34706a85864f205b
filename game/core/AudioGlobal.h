#pragma once
#include "game/Game.h"

namespace game {

// The sounds of the game by what happens in it.
class AudioGlobal {
 public:
  static void StartLoveCounter(bool isBreedingMatch);
  static void StopLoveCounter();
  static void StopFXMissionTimer();
  static void SwitchToUnpaused(float duration);  // seconds
};

}  // namespace game
