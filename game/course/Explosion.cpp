#include "game/course/Explosion.h"

#include "engine/core/Clock.h"
#include "engine/scene/ObjectPool.h"
#include "engine/scene/Transform.h"

namespace game {

FIELDS(Explosion, animationCurve, duration)

void Explosion::OnEnable() {
  transform()->SetLocalScale(1);
  elapsed = 0;
}

void Explosion::OnUpdate() {
  if (elapsed >= duration) return ObjectPool::Recycle(object());
  transform()->SetLocalScale(1 - animationCurve.Evaluate(elapsed / duration));
  elapsed += Clock::dt();
}

}  // namespace game
