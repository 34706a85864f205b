#pragma once
#include "game/screens/UIVisibleOnCondition.h"

namespace game {

// Shown once the second airship is the player's.
class UIVisible_SpaceAirshipUnlocked : public UIVisibleOnCondition {
  COMPONENT(UIVisible_SpaceAirshipUnlocked, UIVisibleOnCondition)
 protected:
  bool ShouldBeVisible() override;
};

}  // namespace game
