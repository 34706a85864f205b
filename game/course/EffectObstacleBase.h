#pragma once
#include "engine/scene/Component.h"
#include "game/Game.h"

namespace game {

class Animal;

// An area of the course that does something to animals: water, fire, ice, a web. What it does
// stands with the animals: the area hands each event back to the animal's HandleEffectObstacle for
// its own type.
class EffectObstacleBase : public Component {
  COMPONENT(EffectObstacleBase, Component)
 public:
  enum EVENT_TYPE { ENTER, STAY };
  // changeYPos: the animal may be set down into it at once.
  virtual void HandleEvent(Animal* animal, EVENT_TYPE event, bool changeYPos) = 0;
};

}  // namespace game
