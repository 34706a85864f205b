#pragma once
#include "engine/core/Curve.h"
#include "engine/scene/Transform.h"
#include "game/core/Ease.h"

namespace game {

// A shake of the cameras: swings from side to side that die down.
struct ShakeEvent {
  void Start(Transform* source);
  void Update();  // once a frame

  Vec2 amplitude{0, 1};  // metres
  float frequency = 1;   // swings a second
  float duration = 2;    // seconds
  Curve dampening;       // over the duration
  EaseType shakeEasing = EaseType::SineInOut;
  bool relativeToCamera = false;  // weaker with the distance from the rider
  float maxDistance = 0;

  bool shakeFinished = false;
  Vec2 offset{0};
};
RECORD(ShakeEvent, amplitude, frequency, duration, dampening, shakeEasing, relativeToCamera,
       maxDistance)

}  // namespace game
