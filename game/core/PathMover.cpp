#include "game/core/PathMover.h"

#include "engine/core/Log.h"
#include "engine/scene/Transform.h"
#include "game/core/Auto.h"

namespace game {

FIELDS(PathMover, moveEase, stopEase, moveDuration, stopTweenDuration, stopDuration, stopScale,
       points, startIndex)

Routine PathMover::Walk() {
  const int count = static_cast<int>(points.size());
  if (startIndex < 0 || startIndex >= count) {
    Log::Error("{}: startIndex {} is not one of its {} points", Path(), startIndex, count);
    co_return;
  }
  int i = startIndex;
  transform()->SetLocalPosition(points[static_cast<size_t>(i)]);
  for (;;) {
    i = (i + 1) % count;
    const Vec3 next = points[static_cast<size_t>(i)];
    transform()->LookAt(next);
    co_await Auto::MoveTo(transform(), next, moveDuration, moveEase);
    if (stopTweenDuration > 0)
      StartRoutine(Auto::ScaleFrom(transform(), stopScale, stopTweenDuration, stopEase));
    if (stopDuration > 0) co_await Auto::Wait(stopDuration);
    if (moveDuration <= 0 && stopDuration <= 0) co_await NextFrame();
  }
}

}  // namespace game
