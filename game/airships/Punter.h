#pragma once
#include "engine/scene/Component.h"
#include "game/Game.h"

namespace game {

// One visitor of the zoo.
class Punter : public Component {
  COMPONENT(Punter, Component)
};

}  // namespace game
