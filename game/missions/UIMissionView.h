#pragma once
#include "engine/scene/SceneObject.h"
#include "game/Game.h"

namespace game {

// The missions that the player works on, and what the game offers, page by page.
class UIMissionView : public Component {
  COMPONENT(UIMissionView, Component)
 public:
  void RefreshUI();
};

}  // namespace game
