#pragma once
#include "engine/scene/Transform.h"
#include "game/Game.h"

namespace game {

// The ring around the animal that the player has selected in the zoo.
class SelectionRing : public Component {
  COMPONENT(SelectionRing, Component)
 public:
  Ref<Transform> target;

 protected:
  void OnLateUpdate() override;
};

}  // namespace game
