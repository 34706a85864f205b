#pragma once
#include "game/Game.h"

namespace game {

// What a developer may leave out.
struct GlobalDebugOptions {
  inline static bool DisableMissions = false;  // every level of the airship may be bought
  inline static bool DisableShipUpgradeAnimation = false;
  inline static bool PublicTestCloudEnabled = false;  // missions come without a wait
};

}  // namespace game
