#pragma once
#include "engine/scene/SceneObject.h"
#include "game/Game.h"

namespace game {

// The life of a grown animal in its enclosure. It stands beside the object's Animal.
class ZooAnimal : public Component {
  COMPONENT(ZooAnimal, Component)
 public:
};

}  // namespace game
