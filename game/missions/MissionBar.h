#pragma once
#include "engine/scene/SceneObject.h"
#include "game/Game.h"

namespace game {

// One mission on the results of a run.
class MissionBar : public Component {
  COMPONENT(MissionBar, Component)
 public:
};

}  // namespace game
