#pragma once
#include "game/screens/UIVisibleOnCondition.h"

namespace game {

// The way to the other airship: shows the button that names where it leads.
class UIVisible_AirshipSwitch : public UIVisibleOnCondition {
  COMPONENT(UIVisible_AirshipSwitch, UIVisibleOnCondition)
 protected:
  bool ShouldBeVisible() override;

 private:
  Ref<SceneObject> toSpaceZooButton, toRegularZooButton;
};

}  // namespace game
