#pragma once
#include "engine/scene/Component.h"
#include "game/Game.h"

namespace game {

// An animal of the run: one of the herd, or the one that is ridden.
class Animal : public Component {
  COMPONENT(Animal, Component)
 public:
  bool isBreedingMatch = false;  // wanted by an animal of the zoo
};

}  // namespace game
