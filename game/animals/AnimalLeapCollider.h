#pragma once
#include "engine/scene/Component.h"
#include "game/Game.h"

namespace game {

class AnimalLeaper;

// Far before a leaper: obstacles that it may jump over.
class AnimalLeapCollider : public Component {
  COMPONENT(AnimalLeapCollider, Component)
 public:
  Ref<AnimalLeaper> parentAnimal;

 protected:
  void OnCreate() override;
  void OnTriggerEnter(Collider* other) override;
};

}  // namespace game
