#pragma once
#include <vector>

#include "engine/core/Math.h"
#include "engine/scene/Component.h"
#include "game/core/Ease.h"

namespace game {

// Decoration that walks from point to point for ever, and may rest and pulse at each.
class PathMover : public Component {
  COMPONENT(PathMover, Component)
 protected:
  void OnStart() override { StartRoutine(Walk()); }

 private:
  Routine Walk();

  EaseType moveEase = EaseType::Linear, stopEase = EaseType::Linear;
  float moveDuration = 1;       // seconds from one point to the next
  float stopTweenDuration = 0;  // seconds of the pulse; 0: none
  float stopDuration = 0;       // seconds of the rest; 0: none
  Vec3 stopScale{1};            // the pulse begins at this size
  std::vector<Vec3> points;     // in the parent's space
  int startIndex = 0;
};

}  // namespace game
