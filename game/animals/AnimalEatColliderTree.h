#pragma once
#include "engine/scene/Component.h"
#include "game/Game.h"

namespace game {

class AnimalTreeEater;

// The reach of jaws that eat shrubs.
class AnimalEatColliderTree : public Component {
  COMPONENT(AnimalEatColliderTree, Component)
 public:
  Ref<AnimalTreeEater> parentAnimal;

 protected:
  void OnCreate() override;
  void OnTriggerEnter(Collider* other) override;
};

}  // namespace game
