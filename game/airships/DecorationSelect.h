#pragma once
#include "engine/scene/Component.h"
#include "game/Game.h"

namespace game {

// A place on the airship whose decoration the player can choose.
class DecorationSelect : public Component {
  COMPONENT(DecorationSelect, Component)
 public:
  void Selected();
};

}  // namespace game
