#pragma once
#include <memory>

#include "engine/core/Curve.h"
#include "engine/scene/Transform.h"
#include "game/core/Ease.h"

namespace game {

// A shake of the cameras: swings from side to side that die down.
struct ShakeEvent {
  void Start(Transform* source);
  void Update();                              // once a frame
  std::shared_ptr<ShakeEvent> Clone() const;  // as it was before any start

  Vec2 amplitude{0, 1};             // metres
  float frequency = 1;              // swings a second
  float duration = 2;               // seconds
  Curve dampening{{0, 1}, {1, 0}};  // over the duration
  EaseType shakeEasing = EaseType::SineInOut;
  bool relativeToCamera = false;  // weaker with the distance from the rider
  float maxDistance = 0;          // metres at which nothing is left of it

  bool started = false, shakeFinished = false;
  Vec2 offset{0};

 private:
  void NextSwing();

  Vec2 lerpStart{0}, lerpTarget{0};
  float t = 0, totalT = 0;  // swings, seconds
  Ref<Transform> transform;
};
RECORD(ShakeEvent, amplitude, frequency, duration, dampening, shakeEasing, relativeToCamera,
       maxDistance)

}  // namespace game
