#pragma once
#include "engine/scene/Component.h"
#include "game/Game.h"

namespace game {

class AnimalPredator;

// The reach of a predator's jaws: it has run into whatever edible comes into them.
class AnimalEatCollider : public Component {
  COMPONENT(AnimalEatCollider, Component)
 public:
  Ref<AnimalPredator> parentAnimal;

 protected:
  void OnCreate() override;
  void OnTriggerEnter(Collider* other) override;
};

}  // namespace game
