#pragma once
#include "engine/scene/SceneObject.h"
#include "game/Game.h"

namespace game {

// One view of the zoo's info panel.
class InfoViewBase : public Component {
  COMPONENT(InfoViewBase, Component)
 public:
};

}  // namespace game
