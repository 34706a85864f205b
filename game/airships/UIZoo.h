#pragma once
#include "engine/scene/SceneObject.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Text.h"
#include "game/Game.h"

namespace game {

// Places of the zoo's screen that other rooms fill.
class UIZoo : public Component {
  COMPONENT(UIZoo, Component)
 public:
  Ref<Transform> upgradeMapRoot;    // parent of the map
  Ref<CanvasGroup> mapScreenGroup;  // all of the map's screen
  Ref<SceneObject> upgradeBar;      // says what the ship's new level has brought
  Ref<Text> upgradeBarText;
};

}  // namespace game
