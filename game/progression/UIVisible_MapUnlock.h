#pragma once
#include "game/screens/UIVisibleOnCondition.h"

namespace game {

// Shown in the Chinese editions while there is a next stop to sell, see UnlockMapManager.
class UIVisible_MapUnlock : public UIVisibleOnCondition {
  COMPONENT(UIVisible_MapUnlock, UIVisibleOnCondition)
 protected:
  bool ShouldBeVisible() override;
};

}  // namespace game
