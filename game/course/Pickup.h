#pragma once
#include "engine/scene/Component.h"
#include "game/Game.h"

namespace game {

// Something on the course that a ridden animal takes along.
class Pickup : public Component {
  COMPONENT(Pickup, Component)
 public:
  virtual void Collect();

  bool pickedUp = false;
};

}  // namespace game
