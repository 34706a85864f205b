#pragma once
#include "engine/scene/Component.h"
#include "game/Game.h"

namespace game {

class Animal;

// At the animal's feet: tells it of water, fire, ice and webs.
class AnimalWaterCollider : public Component {
  COMPONENT(AnimalWaterCollider, Component)
 public:
  Ref<Animal> parentAnimal;

 protected:
  void OnCreate() override;
  void OnTriggerEnter(Collider* other) override;
  void OnTriggerStay(Collider* other) override;
};

}  // namespace game
