#pragma once
#include "engine/scene/Component.h"
#include "game/Game.h"

namespace game {

// An area of the course that does something to animals: water, fire, ice, a web.
class EffectObstacleBase : public Component {
  COMPONENT(EffectObstacleBase, Component)
};

}  // namespace game
