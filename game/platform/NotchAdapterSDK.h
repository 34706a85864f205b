#pragma once
#include "game/Game.h"

namespace game {

// Whether a piece of the screen is cut out for the camera.
struct NotchAdapterSDK {
  static void InitNotchAdapterSDK();
  static bool IsNotchEnable();
};

}  // namespace game
