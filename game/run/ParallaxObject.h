#pragma once
#include "engine/scene/Component.h"
#include "game/Game.h"

namespace game {

// Moves its object by a part of what another one has moved.
class ParallaxObject : public Component {
  COMPONENT(ParallaxObject, Component)
};

}  // namespace game
