#pragma once
#include "engine/scene/SceneObject.h"
#include "engine/ui/Text.h"
#include "game/Game.h"

namespace game {

// One area in a list: open, or locked; the next one names its price.
class LevelSelectBar : public Component {
  COMPONENT(LevelSelectBar, Component)
 public:
  void RefreshLevelBarState();

 protected:
  void OnEnable() override { RefreshLevelBarState(); }

 private:
  int levelIndex = 0;  // in the airship's order of areas
  Ref<SceneObject> unlockedParent, lockedParent, buyButton;
  Ref<Text> animalCountText, unlockCost;
};

}  // namespace game
