#pragma once
#include "engine/scene/SceneObject.h"
#include "game/Game.h"

namespace game {

// How many lassos the player has, on the progress page.
class LassoProgressUI : public Component {
  COMPONENT(LassoProgressUI, Component)
 public:
  void RefreshView();
};

}  // namespace game
