#pragma once
#include "engine/core/Curve.h"
#include "engine/scene/Component.h"
#include "game/Game.h"

namespace game {

// A ball of fire that shrinks and is gone.
class Explosion : public Component {
  COMPONENT(Explosion, Component)
 protected:
  void OnEnable() override;
  void OnUpdate() override;

 private:
  Curve animationCurve;  // what is gone of its size, over the duration
  float duration = 0, elapsed = 0;
};

}  // namespace game
