#pragma once
#include "engine/animation/Animator.h"
#include "engine/scene/Transform.h"
#include "game/Game.h"

namespace game {

// Fires the rider from the airship onto the course.
class ZooAirshipCannon : public Component {
  COMPONENT(ZooAirshipCannon, Component)
 public:
  void Launch();

  Ref<Transform> cannonLaunchParent;  // where the rider sits in it
  Ref<Animator> animator;
};

}  // namespace game
