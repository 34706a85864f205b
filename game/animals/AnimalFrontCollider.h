#pragma once
#include "engine/core/Layers.h"
#include "engine/scene/Component.h"
#include "game/Game.h"

namespace game {

class Animal;

// Before the chest of the ridden animal: tells it what it runs into.
class AnimalFrontCollider : public Component {
  COMPONENT(AnimalFrontCollider, Component)
 public:
  Ref<Animal> parentAnimal;

 protected:
  void OnCreate() override;
  void OnTriggerEnter(Collider* other) override;
  void OnTriggerStay(Collider* other) override;

 private:
  LayerMask slidingLayers;  // walls and obstacles: it hears of them as long as they touch
};

}  // namespace game
