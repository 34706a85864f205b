#pragma once
#include "engine/core/Math.h"
#include "engine/core/Object.h"

namespace engine {

class SceneObject;

// What a finger does to an element of a canvas, or to a thing with a collider. Positions are pixels
// from the lower left corner of the screen.
struct PointerEvent {
  Vec2 position{0};
  Vec2 pressPosition{0};
  Vec2 delta{0};  // since the last event of this finger
  int finger = 0;
  Ref<SceneObject> target;  // the foremost element under the finger
  bool dragging = false;    // the finger has moved beyond the threshold and something follows it
  // A hook that clears it passes a press or the beginning of a drag on to the next parent.
  bool used = true;
};

}  // namespace engine
