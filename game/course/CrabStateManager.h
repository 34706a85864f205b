#pragma once
#include <string>

#include "engine/core/Curve.h"
#include "engine/scene/Component.h"
#include "game/Game.h"

namespace engine {
class Animator;
}

namespace game {

// A crab that walks back and forth between two points.
class CrabStateManager : public Component {
  COMPONENT(CrabStateManager, Component)
 protected:
  void OnEnable() override;

 private:
  Routine Walk();
  Routine State(std::string name, float time);

  float runTime = 2, turnTime = 0.8f;  // seconds
  Ref<Transform> leftPoint, rightPoint;
  Ref<Animator> animator;
  Curve animationCurve;  // x on its way from the right to the left
};

}  // namespace game
