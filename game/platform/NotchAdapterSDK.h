#pragma once
#include "game/Game.h"

namespace game {

// Whether a piece of the screen is cut out for the camera. Since version 9 Android says so itself;
// before, each maker of phones had its own way to tell.
struct NotchAdapterSDK {
  static void InitNotchAdapterSDK();  // asks the phone, once
  static bool IsNotchEnable();        // and its owner has not hidden it
};

}  // namespace game
