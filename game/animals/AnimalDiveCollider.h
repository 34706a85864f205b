#pragma once
#include "engine/scene/Component.h"
#include "game/Game.h"

namespace game {

class AnimalGriffin;

// Below a flying griffin: prey that it dives at.
class AnimalDiveCollider : public Component {
  COMPONENT(AnimalDiveCollider, Component)
 public:
  Ref<AnimalGriffin> parentAnimal;

 protected:
  void OnCreate() override;
  void OnTriggerEnter(Collider* other) override;
};

}  // namespace game
