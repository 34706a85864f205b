#pragma once
#include "engine/scene/Component.h"
#include "game/Game.h"

namespace game {

class Animal;

// The reach of a predator's jaws.
class AnimalEatCollider : public Component {
  COMPONENT(AnimalEatCollider, Component)
 public:
  Ref<Animal> parentAnimal;

 protected:
  void OnCreate() override;
  void OnTriggerEnter(Collider* other) override;
};

}  // namespace game
